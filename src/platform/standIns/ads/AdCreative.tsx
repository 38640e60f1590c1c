/*
 * Draws made-up ads for invented advertisers, who take turns. A caller takes one from
 * `nextAdvertiser` and hands it to `AdCreative` with a size, from which the mark and the main
 * texts get their measures. The caller has to keep the advertiser between renders, as each call
 * moves on to the next.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { openURL } from '../../linking';
import type { AdSize } from '../../types/ads';

/**
 * `front` is the colour of texts on `back`; the mark turns it round, with `back` as its text on
 * `accent`.
 */
type Advertiser = { name: string; line: string; mark: string; back: string; front: string; accent: string };

const ADVERTISERS: readonly Advertiser[] = [
  {
    name: 'Ironbell Gym',
    line: 'Your first class is free',
    mark: 'IB',
    back: '#10243f',
    front: '#ffffff',
    accent: '#ffb703',
  },
  {
    name: 'Southpaw Coffee',
    line: 'Roasted for round twelve',
    mark: 'S',
    back: '#f3e5d3',
    front: '#3b2314',
    accent: '#b5532a',
  },
  {
    name: 'Tenth Round Tape',
    line: 'Holds when you do',
    mark: '10',
    back: '#7a1022',
    front: '#ffffff',
    accent: '#ffd6a5',
  },
  {
    name: 'Corner & Co.',
    line: 'Robes cut to measure',
    mark: 'C',
    back: '#123c33',
    front: '#f4fff9',
    accent: '#7be0ad',
  },
];

/**
 * Shared by whoever asks for an advertiser. The remainder leads round: the fifth call has 4 % 4 =
 * 0 and gives the first one again.
 */
let shown = 0;
/** The next of the made-up advertisers. */
export const nextAdvertiser = (): Advertiser => ADVERTISERS[shown++ % ADVERTISERS.length]!;

/** A made-up ad that fills the given size. */
export function AdCreative({ advertiser, size }: { advertiser: Advertiser; size: AdSize }) {
  const { name, line, mark, back, front, accent } = advertiser;
  // A size of 320 by 50 is wide and puts the mark beside the texts; 300 by 250 is not and puts it
  // above them.
  const isWide = size.width > 2 * size.height;
  // The width limits the unit where the height would make the texts too long: 320 by 50 gives 50,
  // but 320 by 100 gives about 69.6 instead of 100. A column of 400 by 800 gives 100, and so a
  // mark of 68.
  const unit = isWide ? Math.min(size.height, size.width / 4.6) : size.width / 4;
  const markSize = unit * 0.68;
  return (
    <Pressable
      role="link"
      aria-label={`Ad: ${name}`}
      onPress={() => void openURL('https://ads.example.com').catch(() => {})}
      style={[styles.ad, size, isWide ? styles.row : styles.column, { backgroundColor: back, gap: unit * 0.2 }]}
    >
      <View style={[styles.mark, { width: markSize, height: markSize, backgroundColor: accent }]}>
        <Text style={[styles.markText, { color: back, fontSize: markSize * 0.42 }]}>{mark}</Text>
      </View>
      <View style={isWide ? styles.wideTexts : styles.texts}>
        <Text numberOfLines={1} style={[styles.name, { color: front, fontSize: unit * 0.31 }]}>
          {name}
        </Text>
        <Text numberOfLines={1} style={{ color: front, fontSize: unit * 0.23, opacity: 0.85 }}>
          {line}
        </Text>
      </View>
      <Text style={[styles.tag, { color: front }]}>Ad</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  ad: { alignItems: 'center', overflow: 'hidden' },
  row: { flexDirection: 'row', paddingHorizontal: 12 },
  column: { justifyContent: 'center' },
  mark: { alignItems: 'center', justifyContent: 'center', borderRadius: 999 },
  markText: { fontWeight: '800' },
  wideTexts: { flex: 1 },
  texts: { alignItems: 'center' },
  name: { fontWeight: '700' },
  tag: { position: 'absolute', top: 2, right: 5, fontSize: 9, opacity: 0.6 },
});
