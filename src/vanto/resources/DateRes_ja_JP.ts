/*
 * The classpath has no locale suffix, so readers use one name.
 */
import { japanese } from './dateNames';

export default Vanto.resourcesDefinition({ $classpath: 'vanto.resources.DateRes', $resources: japanese() });
