/*
 * Shares its classpath with the other locales' resources of date names.
 */
import { thai } from './dateNames';

export default Vanto.resourcesDefinition({ $classpath: 'vanto.resources.DateRes', $resources: thai() });
