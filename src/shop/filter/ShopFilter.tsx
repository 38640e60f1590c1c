/*
 * Lets somebody switch the shop's categories on and off. The excluded names are stored rather than
 * the chosen ones, so a category that is new in the shop is on until it is switched off. The
 * switches change a copy within the screen, which is lost on leaving; Apply writes it to the
 * shared atom and goes back.
 */
import { useAtom, useAtomValue } from 'jotai';
import { Fragment, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { buttons } from '@/components/buttons';
import { Card } from '@/components/Card';
import { SplitEvent } from '@/components/dividers';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Switch } from '@/components/Switch';
import { Title } from '@/components/titles';
import { useGoBack } from '@/core/hooks';
import { navigationGoBack } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { BodyText, H4 } from '@/theme/texts';
import { shopCategoryOptionsState, shopExcludedCategoriesState } from '../state';

/** Which categories the shop offers; only Apply keeps what was chosen. */
export function ShopFilter() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const options = useAtomValue(shopCategoryOptionsState);
  const [stored, setStored] = useAtom(shopExcludedCategoriesState);
  // Takes the stored names only on the first render; later changes of the atom don't reach the
  // open screen.
  const [excluded, setExcluded] = useState(stored);
  useGoBack();

  // What was switched off may not be offered any more.
  const isMostlyOff = options.filter((name) => excluded.includes(name)).length >= options.length / 2;
  const apply = () => {
    // Forgets names that aren't offered now. With A and B on offer and B and C excluded, only B is
    // kept, and C would be on if it came back.
    setStored(excluded.filter((name) => options.includes(name)));
    navigationGoBack();
  };
  // Takes the name out before adding it, so it is never in the list twice. The updater form lets
  // quick taps build on each other.
  const change = (name: string, isOn: boolean) =>
    setExcluded((names) => [...names.filter((other) => other !== name), ...(isOn ? [] : [name])]);
  // The button above the list does what is further from the present state: with two of four
  // categories off it switches all on, with one of four off it switches all off.
  return (
    <View {...testBox('shop_filter', t('shop.filters.title'))} style={styles.screen}>
      <Title
        title={t('shop.filters.title')}
        rightChildren={
          <buttons.ButtonSave {...testID('shop_filter_apply', t('apply'))} title={t('apply')} onPress={apply} />
        }
      />
      <ScrollView>
        <Card cardTop cardBottom>
          <View style={styles.head}>
            <H4 role="heading" style={styles.heading}>
              {t('shop.filters.category')}
            </H4>
            {options.length > 0 ? (
              <buttons.ButtonTitle
                title={t(isMostlyOff ? 'shop.filters.selectAll' : 'shop.filters.deselectAll')}
                heightButton={36}
                onPress={() => setExcluded(isMostlyOff ? [] : options)}
              />
            ) : null}
          </View>
          {options.length === 0 ? <BodyText style={styles.empty}>{t('shop.filters.empty')}</BodyText> : null}
          {options.map((name, index) => (
            <Fragment key={name}>
              {index > 0 ? <SplitEvent width="100%" style={styles.split} /> : null}
              <View style={styles.row}>
                <BodyText numberOfLines={1} style={styles.name}>
                  {name}
                </BodyText>
                <Switch
                  {...testID(`shop_filter_${name}`, name)}
                  checked={!excluded.includes(name)}
                  onChange={(isOn) => change(name, isOn)}
                />
              </View>
            </Fragment>
          ))}
        </Card>
        <SafeAreaBottomInset />
      </ScrollView>
    </View>
  );
}

/**
 * The least height of the head equals that of its button, so the head is as high without one.
 */
const themeStyles = createThemeStyles(({ background }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    head: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 36, marginBottom: 12 },
    heading: { flex: 1, opacity: 0.4, textTransform: 'uppercase' },
    empty: { opacity: 0.6 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 40 },
    name: { flex: 1 },
    split: { marginHorizontal: 0 },
  }),
);
