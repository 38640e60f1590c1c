export { Split } from './Split';
export { SplitEvent } from './SplitEvent';
export { SplitWithTitle } from './SplitWithTitle';
