/*
 * Uses the same classpath as the English resource, without a locale suffix.
 */
import { danish } from './dateNames';

export default Vanto.resourcesDefinition({ $classpath: 'vanto.resources.DateRes', $resources: danish() });
