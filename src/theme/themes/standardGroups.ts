/*
 * Gives the component colours from which `createTheme` starts, before it lays differences over
 * them. They are a function of the base colours, so a few follow the theme by themselves: the
 * input's placeholder is `base.color` at 0.6, the survey step is `base.background`, and some pairs
 * end in `base.primary`. The rest are fixed palette colours that stay in a theme until a
 * difference names them. Groups left empty, such as `button.round`, have no colours in the light
 * theme, but reading a field of them gives `undefined` instead of throwing.
 */
import { opacify } from '../colour';
import { palette } from '../palette';
import type { ColorPair, ThemeBase, ThemeGroups } from '../types';

/**
 * The palette's `base` is renamed because the function below has a parameter `base`, which would
 * hide it. The two aren't alike: `base` holds the colours of the theme being built, `baseNames` is
 * the same for all themes. `text` and `baseNames.text` are separate entries as well, and the title
 * of `blockCategoryDisabled` takes its first colour from one and its second from the other.
 */
const { background, base: baseNames, danger, grayscale, primary, secondary, success, text, warning, yellow } = palette;

/**
 * For a part that has the same colour in both places, as `fights.dates` has with `grayscale[900]`.
 * Each call makes a new array, so no two fields share one.
 */
const pair = (colour: string): ColorPair => [colour, colour];

/** The component colours of the light theme, from which the other themes differ. */
export const standardGroups = (base: ThemeBase): ThemeGroups => ({
  logo: { primary: '#225DC2', secondary: '#E04A36' },
  input: { selection: grayscale[400], placeholder: opacify(base.color, 0.6) },
  button: {
    background: [primary[100], base.primary],
    round: {},
    title: {
      secondary: [primary[100], base.primary],
      danger: [danger[100], danger[400]],
      success: [success[100], success[400]],
    },
  },
  searchBar: { inputFocusBorder: '#0000', selection: grayscale[400], filterUse: grayscale[200] },
  starsPick: { background: [grayscale[300], yellow[400]] },
  blockList: { wrapper: { background: secondary[400] } },
  blockCategory: { selected: [primary[100], primary[200]] },
  blockCategoryDisabled: {
    background: [grayscale[300], grayscale[900]],
    title: [baseNames.text.strong, text.strong],
  },
  blockDescription: {},
  boxerProfile: {
    linkedBoxerName: primary[400],
    statistics: {
      win: success[100],
      winTitle: success[400],
      lose: danger[100],
      loseTitle: danger[400],
      draw: grayscale[200],
      drawTitle: grayscale[400],
    },
  },
  boxers: {
    reminder: {
      background: pair(grayscale[200]),
      icon: pair(primary[400]),
      inactive: { background: pair(grayscale[200]), icon: pair(grayscale[400]) },
    },
    vote: {
      active: { background: pair(grayscale[200]), icon: pair(yellow[400]) },
      inactive: { background: pair(grayscale[200]), icon: pair(grayscale[400]) },
    },
    filters: { divisions: { background: [primary[400], primary[200]] } },
    section: { item: { color: baseNames.text.strong } },
  },
  comment: { containerUser: grayscale.subtle, commentsLine: grayscale[300], commentsCardButton: {} },
  comments: { lock: { background: warning[100], color: warning[400] } },
  commentsCountNew: { color: primary[200] },
  liveChat: {
    background: [background.secondary.subtle, background.secondary.strong],
    title: [text.strong, background.secondary.subtle],
    empty: { border: grayscale.subtle, icon: [grayscale[400], grayscale.subtle] },
  },
  listEnd: { icon: [grayscale[200], grayscale[400]], text: grayscale[400] },
  fights: {
    live: { background: secondary[400], color: grayscale[100] },
    postponed: { color: background.primary.medium },
    dates: { background: pair(grayscale[900]), title: pair(grayscale[900]) },
    section: {
      item: { live: { background: secondary[400], color: grayscale[100], border: secondary[400] } },
    },
    networks: { selectButton: { background: [primary[400], base.primary] } },
  },
  voted: { vote: { checked: [primary[100], primary[400]], count: { background: primary[100] } } },
  menu: { title: { icon: [grayscale[900], base.primary] } },
  switch: {
    color: grayscale[100],
    titles: {
      background: grayscale[200],
      switchTitle: grayscale[900],
      switchBackground: grayscale[100],
    },
    withTitles: { background: grayscale[200], text: grayscale[900] },
  },
  userSurvey: { step: { background: base.background } },
  qr: { border: primary[100] },
  tabBar: { icon: { color: grayscale[900] } },
  map: {
    bar: {
      card: { border: [grayscale[100], secondary[400]] },
      warning: {
        border: grayscale[300],
        featured: primary[400],
        unknown: success[400],
        default: grayscale[400],
        base: grayscale[100],
      },
    },
  },
  inputFixed: { background: grayscale[100], sendIcon: [text.subtle, opacify(text.subtle, 0.33)] },
  ad: { bannerInfo: { background: warning[100], unitId: success[400] } },
  badge: { background: secondary[400] },
  checkBox: { colors: [grayscale[200], primary[400]] },
  adminDashboard: { error: danger[400] },
  like: { countDislike: text.subtle, like: text.subtle },
  split: { background: grayscale[300], event: { text: grayscale[900], line: grayscale[400] } },
  processing: { background: grayscale[100] },
  loadingDots: { secondary: secondary[400] },
});
