/*
 * Defines the Turkish date names under the classpath of the English ones.
 */
import { getTurkishDateNames } from './dateNames';

export default Vanto.resourcesDefinition({ $classpath: 'vanto.resources.DateRes', $resources: getTurkishDateNames() });
