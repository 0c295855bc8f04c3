import { createTestApplication } from '../application';
import { testFaultyResponses } from './faultyResponses';
import { testInterruptions } from './interruptions';
import type { Scenario } from './scenarios';
import type { Walk } from './walk';

/**
 * Defines the tests for one path through the application: with faulty responses, and with interruptions of the network
 * and the session.
 */
export function testScenario(scenario: Scenario, walk: Walk): void {
  const application = createTestApplication(
    scenario === 'mailClient' ? { viewport: { width: 1300, height: 800 } } : {},
  );
  testFaultyResponses(application, scenario, walk);
  testInterruptions(application, scenario, walk);
}
