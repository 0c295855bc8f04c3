/*
 * Runs tasks through `vanto.core.Sequencer` and compares the recorded steps with the expected
 * order. The helper `run` adds the tasks, listens to the sequencer's events and resolves with one
 * list in which task names and events are interleaved. Around it, the tests vary what a task does:
 * throw, start the running sequencer again, or report its end later. The framework has to be
 * started first, because the sequencer is reached through the global `vanto`.
 */
import { beforeAll, expect, test } from 'vitest';
import { expectErrors } from '#test/errors';
import { logged, startFramework } from '#test/framework';
import type { EventObject } from '#types/definitions';
import type { Task } from '#vanto/core/Task';

beforeAll(() => startFramework());

/**
 * Runs tasks, which record their names unless they have a function of their own. Returns these names and all events of
 * the sequencer, in order.
 */
function run(tasks: Record<string, Partial<Task>>, onError?: (event: EventObject) => void): Promise<string[]> {
  const steps: string[] = [];
  const sequencer = new vanto.core.Sequencer();
  for (const [name, task] of Object.entries(tasks)) {
    const fn = (): void => {
      steps.push(name);
    };
    // `...task` comes last, so a function of the task's own replaces `fn`, and its name then
    // appears in `steps` only as part of events.
    sequencer.addTask({ name, fn, scope: {}, ...task });
  }
  return new Promise((resolve) => {
    sequencer.$on({
      '*': (event: EventObject) => {
        steps.push(`${event.name} ${event.taskName ?? ''}`.trim());
        if (event.name === 'taskError') onError?.(event);
        // Only 'end' settles the promise, so a sequence that stalls makes the test time out.
        if (event.name === 'end') resolve(steps);
      },
      scope: sequencer,
    });
    sequencer.start();
  });
}

const fails = {
  fn(): void {
    throw new Error('boom');
  },
};

test('runs the tasks in order and continues after one that throws', async () => {
  const received: unknown[] = [];
  const scope = {};
  const first: Partial<Task> = {
    scope,
    args: 'mine',
    fn(this: unknown, task: Task, args: unknown): void {
      received.push(this, task.id, args);
      // Starting a running sequencer is refused with a logged message and leaves the order of the
      // steps unchanged.
      (task.taskMgr as vanto.core.Sequencer).start();
    },
  };
  expect(await run({ first, second: fails, third: {} })).toEqual([
    ...['start', 'taskStart first', 'taskStart second', 'taskError second', 'taskStart third', 'third', 'end'],
  ]);
  expect(received).toEqual([scope, 0, 'mine']);
  expect(logged.map(({ message }) => message)).toEqual(['Sequencer is in state PROCESSING, cannot start() again']);
  expect(await run({})).toEqual(['start', 'end']);
});

test('a listener can end the sequence after a failure', async () => {
  const stop = (event: EventObject): void => {
    event.continueProcessing = false;
  };
  expect(await run({ first: fails, second: {} }, stop)).toEqual(['start', 'taskStart first', 'taskError first', 'end']);
});

test('the next task waits until an asynchronous task reports its end', async () => {
  const steps: string[] = [];
  const slow: Partial<Task> = {
    asynchronous: true,
    fn(task: Task): void {
      setTimeout(() => {
        steps.push('reported');
        (task.taskMgr as vanto.core.Sequencer).notifyTaskEnd(task.id as number);
      }, 40);
    },
  };
  const next: Partial<Task> = { fn: () => steps.push('next') };
  // Without the wait, 'next' would come first, since 'reported' needs 40 ms.
  await run({ slow, next });
  expect(steps).toEqual(['reported', 'next']);
});

test('rejects invalid tasks', () => {
  expectErrors('Invalid task description');
  logged.length = 0;
  const sequencer = new vanto.core.Sequencer();
  // In turn: no task at all, an empty name, no function, no scope.
  for (const task of [null, { name: '', fn() {}, scope: {} }, { name: 'a', scope: {} }, { name: 'a', fn() {} }]) {
    sequencer.addTask(task as never);
  }
  expect(logged.map(({ message }) => message)).toEqual(Array(4).fill('Invalid task description'));
});
