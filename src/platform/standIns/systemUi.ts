import { createListeners } from '../inner/listeners';
import type { SystemDialog, SystemUi } from '../types/device';

const changes = createListeners<void>();
let dialogs: readonly SystemDialog[] = [];

function change(next: readonly SystemDialog[]): void {
  dialogs = next;
  changes.emit();
}

/**
 * The dialogs of the system that a browser doesn't have. `StandIns` draws the last one;
 * tests read and answer them here.
 */
export const systemUi: SystemUi = {
  dialogs: () => dialogs,
  subscribe: changes.add,
  show(dialog) {
    change([...dialogs, dialog]);
  },
  answer(dialog, index) {
    if (!dialogs.includes(dialog)) return;
    change(dialogs.filter((open) => open !== dialog));
    dialog.onAnswer(index);
  },
  press(text) {
    const dialog = dialogs.at(-1);
    const index = dialog?.buttons.findIndex((button) => button.text === text) ?? -1;
    if (!dialog || index < 0) throw new Error(`No button "${text}" on "${dialog?.title ?? 'an empty screen'}"`);
    systemUi.answer(dialog, index);
  },
  back() {
    const dialog = dialogs.at(-1);
    if (dialog?.isCancelable) systemUi.answer(dialog);
    return dialog !== undefined;
  },
};
