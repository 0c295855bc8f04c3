import { useApplication } from '../application';
import { testInterruptions } from './interruptions';
import type { Road } from './roads';
import { testAnswers } from './stubborn';
import type { Walk } from './walk';

/** Walks a road on which everything that can go wrong does. */
export function testRoad(road: Road, walk: Walk): void {
  const application = useApplication(road === 'mailClient' ? { viewport: { width: 1300, height: 800 } } : {});
  testAnswers(application, road, walk);
  testInterruptions(application, road, walk);
}
