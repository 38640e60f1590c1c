import { useIsFocused } from '@react-navigation/native';
import { createContext, useCallback, useContext, useState, type ReactNode } from 'react';
import { absurdCreate } from '@/core/utils/placeholders';

type DrawSheet = (onClose: () => void) => ReactNode;

const SheetContext = createContext<(draw: DrawSheet) => void>(absurdCreate('SheetHost is missing'));

/** Opens a sheet or a dialog over the screen. It stays there, whatever becomes of the row that opened it. */
export const useOpenSheet = () => useContext(SheetContext);

type Props = {
  children: ReactNode;
  /** What the screen is about: with another one its sheet closes. */
  subject: unknown;
};

/** Holds what is open over a screen, until the screen is left. */
export function SheetHost({ children, subject }: Props) {
  const isFocused = useIsFocused();
  const [open, setOpen] = useState<{ subject: unknown; draw?: DrawSheet }>({ subject });
  if (open.subject !== subject || (open.draw && !isFocused)) setOpen({ subject });

  const openSheet = useCallback((draw: DrawSheet) => setOpen((now) => ({ ...now, draw })), []);
  const close = () => setOpen((now) => (now === open ? { subject } : now));
  return (
    <SheetContext.Provider value={openSheet}>
      {children}
      {open.draw?.(close)}
    </SheetContext.Provider>
  );
}
