import { atom, useAtomValue } from 'jotai';
import { store } from './store';

/** A running busy task; its name is shown to administrators. */
export type ProcessingTask = { id: string; name: string };

const none: ProcessingTask[] = [];
const processingState = atom(none);
export const processingIsRunSelector = atom((get) => get(processingState).length > 0);

function run(name: string): { stop(): void } {
  const task: ProcessingTask = { id: String(Math.random()), name };
  store.set(processingState, (tasks) => [...tasks, task]);
  return {
    stop: () =>
      store.set(processingState, (tasks) => (tasks.includes(task) ? tasks.filter((one) => one !== task) : tasks)),
  };
}

const runner = { run };

/** `run` covers the screen until `stop`: call it on every way out, failures too. */
export const useProcessingRun = (): typeof runner => runner;

export const useProcessing = (): ProcessingTask[] => useAtomValue(processingState, { store });
export const useProcessingIsRun = (): boolean => useAtomValue(processingIsRunSelector, { store });
