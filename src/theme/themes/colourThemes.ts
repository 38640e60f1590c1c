/*
 * Makes a theme from one colour scale of the palette. `createBase` picks the base colours, and
 * `createTheme` lays the sets of differences over the standard groups from left to right: those
 * for dark surfaces, those of the scale, then the colour's own. Objects are merged field by field,
 * while a string or a pair is replaced whole, so a later set needs to name only what it changes.
 */
import { opacify } from '../colour';
import { palette } from '../palette';
import type { ColorPair, Theme, ThemeBase } from '../types';
import { createTheme, type Differences } from './createTheme';
import { onDarkSurfaces } from './plainThemes';
import { standardGroups } from './standardGroups';

/**
 * Each id is at once a key of the palette and the id of the finished theme, so a new colour needs
 * both, and an entry in `themes`.
 */
type ColourId = 'pink' | 'green' | 'brown' | 'gold' | 'blue' | 'purple';
/**
 * Takes the steps from the palette but widens their values to `string`, so that one function
 * accepts all six scales.
 */
type Scale = Record<keyof (typeof palette)[ColourId], string>;

const { background, grayscale, yellow } = palette;

const pair = (colour: string): ColorPair => [colour, colour];

/**
 * `dark` is false although `color` is the same `grayscale[100]` as in the dark theme, so the flag
 * doesn't tell whether the text is light.
 */
const createBase = (scale: Scale): ThemeBase => ({
  dark: false,
  background: scale[100],
  background2: scale[400],
  background3: scale[300],
  backgroundAlt: scale[400],
  color: grayscale[100],
  card: scale[500],
  placeholder: scale[600],
  placeholderForeground: scale[600],
  placeholderBackground: scale[700],
  primary: scale[200],
});

/**
 * Names no field that `onDarkSurfaces` sets, so both sets survive the merge: `button.title` gets
 * `danger` and `success` from there and the rest from here. In `fights.dates`, `checked` and
 * `unchecked` mirror each other, `#0000` being fully transparent.
 */
const inScale = (scale: Scale): Differences => ({
  logo: { primary: scale[950], secondary: opacify(scale[950], 0.9) },
  input: { selection: scale[400] },
  button: {
    background: [grayscale[100], scale[950]],
    round: { background: [scale[400], scale[800]], icon: pair(scale[950]) },
    title: { default: [scale[200], scale[400]], secondary: [scale[400], scale[800]], title: pair(scale[950]) },
  },
  searchBar: { inputFocusBorder: scale[200], filterUse: scale[950], filterActiveIcon: scale[950] },
  starsPick: { background: [scale[400], yellow[400]] },
  blockCategory: { background: [scale[400], scale[800]], selected: [scale[200], scale[800]] },
  blockCategoryDisabled: { background: [scale[600], scale[900]], title: [grayscale[400], grayscale[500]] },
  blockDescription: { readMoreBackground: pair(scale[400]), readMoreTitleColor: pair(scale[950]) },
  boxerProfile: {
    linkedBoxerName: scale[950],
    statistics: { win: scale[950], lose: scale[950], draw: scale[950], drawTitle: grayscale[500] },
  },
  boxers: {
    reminder: {
      background: pair(scale[500]),
      icon: pair(scale[950]),
      inactive: { background: pair(scale[500]) },
    },
    vote: { active: { background: pair(scale[500]) }, inactive: { background: pair(scale[500]) } },
    filters: { divisions: { background: [scale[400], scale[200]] } },
    section: { item: { color: scale[950] } },
  },
  comment: {
    containerUser: scale[400],
    commentsCardButton: { background: pair(scale[400]), title: pair(scale[950]) },
  },
  commentsCountNew: { color: opacify(grayscale[100], 0.9) },
  liveChat: { empty: { border: scale[400] } },
  listEnd: { icon: [scale[700], scale[500]], text: scale[950] },
  fights: {
    postponed: { color: background.primary.medium },
    dates: {
      background: [grayscale[100], scale[400]],
      title: [grayscale[100], scale[400]],
      checked: [scale[950], '#0000'],
      unchecked: ['#0000', scale[950]],
    },
    section: { item: { nameColor: scale[950] } },
    networks: { selectButton: { background: [scale[400], scale[200]] } },
  },
  voted: {
    vote: { checked: [scale[400], scale[950]], progressFill: scale[950], count: { background: scale[400] } },
  },
  switch: {
    titles: {
      background: scale[700],
      switchBackground: scale[400],
      switchBorder: opacify(grayscale[100], 0.22),
    },
    withTitles: { background: scale[400] },
  },
  userSurvey: { step: { background: scale[400] } },
  qr: { border: scale[400] },
  tabBar: {
    icon: { color: opacify(grayscale[100], 0.45), activeColor: scale[950], inactiveOpacity: 0.45 },
  },
  map: { bar: { warning: { featured: scale[400] } } },
  inputFixed: { background: scale[400] },
  checkBox: { colors: [grayscale[200], scale[400]] },
  like: { countDislike: opacify(grayscale[100], 0.9), like: opacify(grayscale[100], 0.9) },
  featuredCardBorder: scale[950],
  newsFilterPills: { inactiveText: scale[950], activeText: scale[950] },
});

/** Pink and green are lighter in their middle steps, so more of their parts are white. */
const inWhite = (scale: Scale): Differences => {
  const faded = opacify(scale[950], 0.85);
  const line = opacify(scale[950], 0.55);
  // Has to come after the other two sets, because it overrides fields of both.
  // `switch.titles.background` goes from `grayscale[200]` to `scale[700]` and ends as
  // `scale[300]`, and the opacity of `switchTitle` goes from 0.6 to 0.9, while `switchBorder`
  // stays as `inScale` set it.
  return {
    button: { share: pair(scale[950]), round: { background: [scale[200], scale[400]] } },
    boxers: { reminder: { inactive: { icon: pair(faded) } }, vote: { inactive: { icon: pair(faded) } } },
    comment: { commentsLine: line },
    switch: {
      titles: {
        background: scale[300],
        switchTitle: opacify(grayscale[100], 0.9),
        switchBackground: scale[200],
      },
      withTitles: { text: scale[950] },
    },
    inputFixed: { sendIcon: [opacify(scale[950], 0.9), opacify(scale[950], 0.45)] },
    checkBox: { colors: [opacify(scale[950], 0.35), scale[950]] },
    split: { background: line, event: { text: scale[950], line: scale[950] } },
  };
};

/**
 * Shared by the live mark of a fight and that of a list item; the item adds a border in the same
 * colour as the text.
 */
const pinkLive = { background: grayscale[100], color: '#E11D48' };

/**
 * Sets in the order they are applied; a colour that isn't listed gets none. For gold, the second
 * colour of `starsPick` changes from `yellow[400]` to `gold[700]`, and the first is repeated
 * because a pair can't be changed in part.
 */
const own: { [Id in ColourId]?: Differences[] } = {
  pink: [
    inWhite(palette.pink),
    { fights: { live: pinkLive, section: { item: { live: { ...pinkLive, border: pinkLive.color } } } } },
  ],
  green: [inWhite(palette.green)],
  gold: [{ starsPick: { background: [palette.gold[400], palette.gold[700]] } }],
};

/**
 * The order of the arguments decides which colour wins.
 */
export const createColourTheme = (id: ColourId): Theme =>
  createTheme(id, createBase(palette[id]), standardGroups, onDarkSurfaces, inScale(palette[id]), ...(own[id] ?? []));
