export { Accordion } from './Accordion';
export { AccordionExpandProvider, useAccordionExpand } from './context';
export { Gradient } from './Gradient';
export { ShowMoreButton } from './ShowMoreButton';
