import { useApplication } from '../application';
import { testInterruptions } from './interruptions';
import type { Road } from './roads';
import { testAnswers } from './stubborn';
import type { Walk } from './walk';

/**
 * Defines the tests for one path through the application: with faulty responses, and with interruptions of the network
 * and the session.
 */
export function testRoad(road: Road, walk: Walk): void {
  const application = useApplication(road === 'mailClient' ? { viewport: { width: 1300, height: 800 } } : {});
  testAnswers(application, road, walk);
  testInterruptions(application, road, walk);
}
