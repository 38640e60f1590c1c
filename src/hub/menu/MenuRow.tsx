/*
 * Draws one pressable row of a menu card, with an icon, a title and optionally a chevron at its
 * end. The row is a secondary button stripped of its background and rounded corners, so that
 * stacked rows look like one list divided by thin lines.
 */
import { StyleSheet, View } from 'react-native';
import { ButtonTitleSecondary, type ButtonTitleProps } from '@/components/buttons';
import { createThemeStyles, Styles, testID, useThemeStyles } from '@/theme';
import { opacify } from '@/theme/colour';
import { icons, type IconComponent } from '@/theme/icons';

/** Says that a row leads to another screen. */
export function ChevronRightChild({ titleColor }: Pick<ButtonTitleProps, 'titleColor'>) {
  // The empty flexible view takes up the free width and so pushes the chevron to the far end. The
  // icon takes the first colour of the pair; without a pair it gets none.
  return (
    <>
      <View style={Styles.flex} />
      <View style={styles.chevron}>
        <icons.ChevronRight width={12} height={12} color={titleColor?.[0]} />
      </View>
    </>
  );
}

type MenuRowProps = {
  /**
   * Becomes part of the test id: "share" gives "menu_share". It must differ between rows shown
   * together.
   */
  id: string;
  title: string;
  Icon: IconComponent;
  hasChevron?: boolean;
  /** The last one of its card has no line below it. */
  isLast?: boolean;
  onPress: () => unknown;
};

export function MenuRow({ id, title, Icon, hasChevron = false, isLast = false, onPress }: MenuRowProps) {
  const { colors, row, line } = useThemeStyles(themeStyles);
  return (
    <ButtonTitleSecondary
      {...testID(`menu_${id}`, title)}
      title={title}
      Icon={Icon}
      backgroundColors={CLEAR}
      titleColor={colors}
      containerStyle={styles.container}
      style={[row, !isLast && line]}
      onPress={onPress}
    >
      {hasChevron ? ChevronRightChild : undefined}
    </ButtonTitleSecondary>
  );
}

/**
 * A pair, as the button takes its background as a list of colours; outside the component it stays
 * the same array for every row.
 */
const CLEAR = ['transparent', 'transparent'] as const;

const styles = StyleSheet.create({ container: { borderRadius: 0 }, chevron: { opacity: 0.5 } });

/**
 * The second colour of the pair is the text colour at half opacity. The pair lives among the theme
 * styles so that it follows a change of theme.
 */
const themeStyles = createThemeStyles(({ background3, color, space }) => ({
  colors: [color, opacify(color, 0.5)] as const,
  ...StyleSheet.create({
    row: { gap: space.lg },
    line: { borderBottomColor: background3, borderBottomWidth: 1 },
  }),
}));
