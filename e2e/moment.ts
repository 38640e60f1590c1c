/** When every test begins: an ordinary Wednesday noon in New York; `MOMENT=2028-02-29T23:50Z npm test` chooses another. */
export const MOMENT = Date.parse(process.env.MOMENT || '2027-04-21T12:40-04:00');
if (Number.isNaN(MOMENT)) throw new Error(`MOMENT is no time: ${process.env.MOMENT}`);

/** Moves the clock of whatever runs it: a test, its services or a page. Timers run as ever. Returns what moves it back. */
export function shiftClock(shift: number): () => void {
  const machine = Date;
  const { now } = machine;
  machine.now = () => now() + shift;
  globalThis.Date = new Proxy(machine, {
    construct: (_, args, target) => Reflect.construct(machine, args.length ? args : [now() + shift], target) as Date,
  });
  return () => {
    machine.now = now;
    globalThis.Date = machine;
  };
}

// The services of a test load this module for its clock.
if (process.env.CLOCK_SHIFT) shiftClock(Number(process.env.CLOCK_SHIFT));
