/*
 * Moves the second call microtask by microtask past the end of the first work, where it could get
 * lost.
 */
import { onceMore } from './onceMore';

test('a call is followed by a run, however closely it comes upon the end of the last one', async () => {
  for (let turns = 0; turns < 8; turns += 1) {
    let end = () => {};
    const work = jest.fn(() => new Promise<void>((resolve) => (end = resolve)));
    const run = onceMore(work);
    void run();
    end();
    for (let turn = 0; turn < turns; turn += 1) await Promise.resolve();
    void run();
    for (let turn = 0; turn < 8; turn += 1) await Promise.resolve();
    // `turns` stands on both sides so that a failure shows its gap.
    expect([turns, work.mock.calls.length]).toEqual([turns, 2]);
  }
});
