/*
 * Makes the light and the dark theme when the module loads. Light is the standard groups on its
 * base without any change; dark lays two sets of differences over them, first what it shares with
 * the colour themes and then its own. Objects merge field by field, pairs are replaced whole, and
 * `undefined` removes a field.
 */
import { opacify } from '../colour';
import { palette } from '../palette';
import type { ColorPair, ThemeBase } from '../types';
import { createTheme, type Differences } from './createTheme';
import { standardGroups } from './standardGroups';

const { background, danger, darkMode, grayscale, primary, secondary, success, text, yellow } = palette;

/**
 * Fills both places of a pair with one colour. A difference has to give both, since pairs aren't
 * merged entry by entry.
 */
const pair = (colour: string): ColorPair => [colour, colour];

/**
 * Some component colours come from here as well: `standardGroups` takes `color` for the input's
 * placeholder and `background` for the survey step.
 */
const lightBase: ThemeBase = {
  dark: false,
  background: grayscale[200],
  background2: grayscale[100],
  background3: grayscale[200],
  backgroundAlt: grayscale[100],
  color: grayscale[900],
  card: grayscale[100],
  placeholder: grayscale[200],
  placeholderForeground: grayscale[200],
  placeholderBackground: grayscale[100],
  primary: primary[200],
};

/**
 * `color` also reaches the input's placeholder, which becomes `grayscale[100]` at 0.6 without a
 * difference of its own. The survey step would likewise take `background`, but `dark` sets it to
 * `darkMode[400]`.
 */
const darkBase: ThemeBase = {
  dark: true,
  background: darkMode[800],
  background2: darkMode[700],
  background3: darkMode[400],
  backgroundAlt: darkMode[900],
  color: grayscale[100],
  card: darkMode[700],
  placeholder: darkMode[400],
  placeholderForeground: darkMode[400],
  placeholderBackground: darkMode[800],
  primary: primary[200],
};

/** What every theme with light text on dark surfaces changes. */
export const onDarkSurfaces: Differences = {
  button: {
    back: [grayscale[100], opacify(grayscale[100], 0.2)],
    share: [grayscale[100], opacify(grayscale[100], 0.53)],
    title: { danger: [danger[400], danger[600]], success: [success[400], success[600]] },
  },
  blockCategory: { title: pair(grayscale[100]) },
  boxerProfile: { statistics: { loseTitle: secondary[400] } },
  comment: { commentsLine: grayscale[500] },
  liveChat: {
    background: [text.strong, secondary[400]],
    title: pair(background.secondary.subtle),
    empty: { icon: undefined },
  },
  menu: { title: { icon: [grayscale[100], opacify(grayscale[100], 0.2)] } },
  switch: { titles: { switchTitle: opacify(grayscale[100], 0.6) }, withTitles: { text: grayscale[100] } },
};

/**
 * Shares groups with `onDarkSurfaces` but no single field, so neither set undoes the other:
 * `liveChat.empty` loses its icon there and gets its border here. `listEnd.icon` is removed, while
 * `listEnd.text` keeps the standard `grayscale[400]`. A field that is in neither set, such as
 * `badge.background`, stays as in the light theme.
 */
const dark: Differences = {
  input: { selection: primary[400] },
  button: {
    background: [grayscale[100], darkMode[400]],
    round: { background: [darkMode[400], darkMode[800]], icon: pair(primary[100]) },
    title: {
      default: [primary[200], primary[400]],
      secondary: [darkMode[400], darkMode[800]],
      title: pair(primary[100]),
    },
  },
  searchBar: { inputFocusBorder: primary[200], filterUse: darkMode[400] },
  starsPick: { background: [darkMode[400], yellow[400]] },
  blockCategory: { background: [darkMode[400], darkMode[800]], selected: [primary[200], darkMode[800]] },
  blockCategoryDisabled: { background: [darkMode[400], darkMode[800]], title: pair(primary[100]) },
  blockDescription: { readMoreBackground: [darkMode[400], primary[400]], readMoreTitleColor: pair(primary[100]) },
  boxerProfile: {
    linkedBoxerName: primary[100],
    statistics: { win: darkMode[800], lose: darkMode[800], draw: darkMode[800], drawTitle: grayscale[300] },
  },
  boxers: {
    reminder: {
      background: pair(darkMode[400]),
      icon: pair(grayscale[100]),
      inactive: { background: pair(darkMode[400]) },
    },
    vote: { active: { background: pair(darkMode[400]) }, inactive: { background: pair(darkMode[400]) } },
  },
  comment: {
    containerUser: darkMode[400],
    commentsCardButton: { background: [darkMode[400], primary[400]], title: pair(primary[100]) },
  },
  liveChat: { empty: { border: darkMode[400] } },
  listEnd: { icon: undefined },
  split: { background: darkMode[400] },
  fights: {
    postponed: { color: primary[400] },
    dates: { background: [grayscale[100], darkMode[400]], title: [grayscale[100], darkMode[400]] },
  },
  voted: { vote: { checked: [grayscale[100], primary[200]], count: { background: darkMode[400] } } },
  switch: {
    titles: { background: darkMode[400], switchBackground: darkMode[700] },
    withTitles: { background: darkMode[400] },
  },
  userSurvey: { step: { background: darkMode[400] } },
  qr: { border: darkMode[400] },
  tabBar: { icon: { color: opacify(grayscale[100], 0.7) } },
  inputFixed: { background: darkMode[400] },
  newsFilterPills: { inactiveText: opacify(grayscale[100], 0.88), activeText: grayscale[100] },
};

export const lightTheme = createTheme('light', lightBase, standardGroups);
/**
 * A change to `onDarkSurfaces` reaches the six colour themes too; what concers this theme alone
 * belongs in `dark`.
 */
export const darkTheme = createTheme('dark', darkBase, standardGroups, onDarkSurfaces, dark);
