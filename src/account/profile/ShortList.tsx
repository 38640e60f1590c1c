/*
 * Draws items inside a card and holds back those after the fifth until the button below is
 * pressed. Whether it is open is kept here alone, so a fresh mount starts closed. `renderItem`
 * goes straight into `map`, so the element it returns has to carry its own key.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { useTranslate } from '@/core/shared/text';
import { THEME_SPACE } from '@/theme/palette';

/**
 * With 5 items there is no button; with 6 the card shows 5 and the button.
 */
const SHOWN = 5;

type ShortListProps<Item> = { items: readonly Item[]; renderItem: (item: Item) => ReactNode };

/** A card with the first items, and the rest when it is asked for. */
export function ShortList<Item>({ items, renderItem }: ShortListProps<Item>) {
  const t = useTranslate();
  const [isOpen, setOpen] = useState(false);
  return (
    <Card cardBottom style={styles.card}>
      {(isOpen ? items : items.slice(0, SHOWN)).map(renderItem)}
      {items.length > SHOWN ? (
        <ButtonTitleSecondary
          title={t(isOpen ? 'showLess' : 'showMore')}
          containerStyle={styles.button}
          style={styles.title}
          onPress={() => setOpen(!isOpen)}
        />
      ) : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  // The rows bring their own distance.
  card: { paddingVertical: THEME_SPACE.sm },
  button: { marginVertical: THEME_SPACE.lg },
  title: { justifyContent: 'center' },
});
