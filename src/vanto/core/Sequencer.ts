/*
 * Runs a list of tasks through `Timer`, one callback per task. `start` schedules task 0,
 * `_runTask` executes it, and `notifyTaskEnd` schedules the next or ends the sequence.
 * Asynchronous tasks must call `notifyTaskEnd` themselves with their `id`. The list is kept at the
 * end, so a later `start` runs the same tasks again.
 */
import type { Task } from './Task';

const taskFields = { taskId: 'Index of the task in the sequence', taskName: 'Its name', taskArgs: 'Its arguments' };

/** Runs tasks one after the other, each in a separate timer callback. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.Sequencer',
  $dependencies: ['vanto.core.Timer', 'vanto.utils.Type'],
  $events: {
    start: 'The sequence begins',
    end: 'The sequence has ended',
    taskStart: { description: 'A task begins', properties: taskFields },
    taskError: {
      description: 'A task has thrown an exception',
      properties: {
        ...taskFields,
        exception: 'The exception',
        continueProcessing: 'True. A listener can set it to false to end the sequence.',
      },
    },
  },
  $statics: {
    STATE_IDLE: 0,
    STATE_PROCESSING: 1,
    INVALID_TASKDESC: 'Invalid task description',
    ALREADY_PROCESSING: 'Sequencer is in state PROCESSING, cannot start() again',
  },
  $fields: {} as {
    _state: number;
    /** The tasks in order. Null once the sequencer has been disposed of. */
    _tasks: Task[] | null;
  },
  $constructor: function () {
    this._state = this.STATE_IDLE;
    this._tasks = [];
  },
  $destructor: function () {
    this._tasks = null;
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    addTask(task: Task): void {
      const { isString, isObject } = vanto.utils.Type;
      // After disposal a valid task is dropped silently, since the list is null.
      if (isString(task?.name) && task.name && (task.fn as unknown) && isObject(task.scope)) this._tasks?.push(task);
      else this.$logError(this.INVALID_TASKDESC);
    },

    start(): void {
      if (this._state === this.STATE_PROCESSING) {
        this.$logWarn(this.ALREADY_PROCESSING);
        return;
      }
      // Set before the event, so a listener that calls `start` gets the warning instead of a
      // second run.
      this._state = this.STATE_PROCESSING;
      this.$raiseEvent('start');
      if (this._tasks?.length) this._scheduleTask(0, 12);
      else this._endSequence();
    },

    /**
     * Called when a task has ended. Continues with the next task, or ends the sequence if this was the last task or
     * `terminate` is set.
     */
    notifyTaskEnd(taskId: number, terminate?: boolean): void {
      if (!this._tasks) return;
      // The length is read anew each time, so tasks added during a run are included. With 3 tasks,
      // ending task 1 schedules task 2, and ending task 2 ends the sequence.
      if (!terminate && taskId + 1 < this._tasks.length) this._scheduleTask(taskId + 1, 1);
      else this._endSequence();
    },

    _scheduleTask(taskId: number, delay: number): void {
      vanto.core.Timer.addCallback({ fn: this._runTask, scope: this, args: taskId, delay });
    },

    _runTask(taskId: number): void {
      // The sequencer may have been disposed of while the timer was pending, so the task can be
      // missing.
      const task = this._tasks?.[taskId];
      if (!task) return;
      const taskDescription = { taskId, taskName: task.name, taskArgs: task.args };
      this.$raiseEvent({ name: 'taskStart', ...taskDescription });
      task.id = taskId;
      task.taskMgr = this;
      let shouldTerminate = false;
      try {
        task.fn.call(task.scope, task, task.args);
      } catch (exception) {
        const event = { name: 'taskError', ...taskDescription, exception, continueProcessing: true };
        // The event is kept in a variable because `continueProcessing` is read back from it after
        // the listeners have run.
        this.$raiseEvent(event);
        shouldTerminate = !event.continueProcessing;
      }
      // An asynchronous task that throws is ended here only if a listener stopped the sequence;
      // otherwise its own `notifyTaskEnd` call is still awaited.
      if (!task.asynchronous || shouldTerminate) this.notifyTaskEnd(taskId, shouldTerminate);
    },

    _endSequence(): void {
      // The state is still processing during this event, so `start` is refused in an `end`
      // listener.
      this.$raiseEvent('end');
      this._state = this.STATE_IDLE;
    },
  },
});
