/*
 * Defines the English date names, built once when the module loads.
 */
import { getEnglishDateNames } from './dateNames';

export default Vanto.resourcesDefinition({ $classpath: 'vanto.resources.DateRes', $resources: getEnglishDateNames() });
