import { createContext, useContext } from 'react';

type Expand = (() => void) | undefined;

const ExpandContext = createContext<Expand>(undefined);

export const AccordionExpandProvider = ExpandContext.Provider;

/** Opens the nearest section around; nothing outside any. */
export const useAccordionExpand = (): Expand => useContext(ExpandContext);
