/*
 * Draws the boxers as rows, with the section title above them. BoxersSection picks it where the
 * grid doesn't apply and supplies everything but the renderers and the key. Both layouts take
 * their key from here.
 */
import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { SplitWithTitle } from '@/components/dividers';
import { HeaderSectionList } from '@/components/HeaderList';
import type { SectionHeaderInfo, SectionItemInfo } from '@/components/SectionList';
import type { BoxersData } from '@/services/records';
import { useTheme } from '@/theme';
import { BoxerItem } from '../items/BoxerItem';
import type { BoxersListProps } from './BoxersSection';
import type { BoxersListSection } from './boxersToSections';

/**
 * The id is turned into a string for use as a list key. It has to be unique among the boxers
 * shown.
 */
export const keyOfBoxer = ({ attributes }: BoxersData): string => String(attributes.id);

/** The rows of a phone. */
export function BoxersSectionList({ ranking, onPressItem, ...props }: BoxersListProps) {
  const renderItem = useCallback(
    ({ item, position }: SectionItemInfo<BoxersData, BoxersListSection>) => (
      <BoxerItem boxer={item} ranking={ranking} listPosition={position + 1} onPress={onPressItem} />
    ),
    [ranking, onPressItem],
  );
  return (
    <HeaderSectionList {...props} keyExtractor={keyOfBoxer} renderItem={renderItem} renderSectionHeader={renderTitle} />
  );
}

/**
 * Hands over to a component because the title needs the theme, and hooks may only run inside a
 * component or another hook.
 */
const renderTitle = ({ section }: SectionHeaderInfo<BoxersListSection>) => <Letter title={section.title} />;

function Letter({ title }: { title: string | null }) {
  const { background2 } = useTheme().theme;
  // A ranking has one section whose title is null, which becomes undefined here.
  return <SplitWithTitle title={title ?? undefined} style={[styles.title, { backgroundColor: background2 }]} />;
}

const styles = StyleSheet.create({ title: { alignSelf: 'flex-start', marginHorizontal: 16, marginVertical: 8 } });
