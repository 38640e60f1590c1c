/*
 * Describes the shape of a theme with compile-time types alone. Theme joins the shape inferred
 * from THEME_MIN with the general colours of ThemeBase, an id and the per-component ThemeGroups,
 * so a theme object has to satisfy all four at once. Parts that change between two states take a
 * ColorPair, while fixed colours are single strings. Optional fields mark where themes may differ
 * in shape.
 */
import type { THEME_MIN } from './palette';

/**
 * These ids are the keys under which themes are looked up; "auto" is not one of them and has to be
 * resolved first.
 */
export type ThemeId = 'light' | 'dark' | 'pink' | 'green' | 'brown' | 'gold' | 'blue' | 'purple';

/** The user's stored choice; "auto" follows the system's light or dark appearance. */
export type ThemeColor = 'auto' | ThemeId;

/** Colours at state value 0 and 1: at rest and pressed, off and on. */
export type ColorPair = readonly [string, string];

export type ThemeBase = {
  dark: boolean;
  /** Screen. */
  background: string;
  /** Second and third surface. */
  background2: string;
  background3: string;
  /** Behind the tab bar and other fixed parts. */
  backgroundAlt: string;
  /** Text and icons. */
  color: string;
  card: string;
  placeholder: string;
  placeholderForeground: string;
  placeholderBackground: string;
  /** Accent. */
  primary: string;
};

/**
 * By default both fields are single colours; Surface<ColorPair> turns both into pairs.
 */
type Surface<Colour = string> = { background: Colour; icon: Colour };
type Category = { background?: ColorPair; title?: ColorPair; selected?: ColorPair };

/** Where a field is optional some themes leave it out, and its reader has a fallback. */
export type ThemeGroups = {
  logo: { primary: string; secondary: string };
  input: { selection: string; placeholder: string };
  button: {
    /**
     * Light has ['#F1F6FE', '#206CEF'] here: index 0 is the colour at rest, index 1 the pressed
     * one.
     */
    background: ColorPair;
    back?: ColorPair;
    share?: ColorPair;
    round: { background?: ColorPair; icon?: ColorPair };
    title: {
      default?: ColorPair;
      secondary?: ColorPair;
      danger: ColorPair;
      success: ColorPair;
      title?: ColorPair;
    };
  };
  searchBar: { inputFocusBorder: string; selection: string; filterUse: string; filterActiveIcon?: string };
  starsPick: { background: ColorPair };
  blockList: { wrapper: { background: string } };
  blockCategory: Category;
  blockCategoryDisabled: Category;
  blockDescription: { readMoreBackground?: ColorPair; readMoreTitleColor?: ColorPair };
  boxerProfile: {
    linkedBoxerName: string;
    statistics: {
      /**
       * Each Title colour is measured as text on the fill it is named after, so changing either
       * one alters the contrast.
       */
      win: string;
      winTitle: string;
      lose: string;
      loseTitle: string;
      draw: string;
      drawTitle: string;
    };
  };
  boxers: {
    /**
     * One surface sits directly on reminder with the inactive one nested inside it, whereas vote
     * nests both states.
     */
    reminder: Surface<ColorPair> & { inactive: Surface<ColorPair> };
    vote: { active: Surface<ColorPair>; inactive: Surface<ColorPair> };
    filters: { divisions: { background: ColorPair } };
    section: { item: { color: string } };
  };
  comment: {
    containerUser: string;
    commentsLine: string;
    commentsCardButton: { background?: ColorPair; title?: ColorPair };
  };
  comments: { lock: { background: string; color: string } };
  commentsCountNew: { color: string };
  liveChat: {
    background: ColorPair;
    title: ColorPair;
    /**
     * Light sets icon and dark has no such key, so a reader must cope with its absence.
     */
    empty: { border: string; icon?: ColorPair };
  };
  listEnd: { icon?: ColorPair; text: string };
  fights: {
    /**
     * Separate from section.item.live below, which adds a border and can have other colours.
     */
    live: { background: string; color: string };
    postponed: { color: string };
    dates: { background: ColorPair; title: ColorPair; checked?: ColorPair; unchecked?: ColorPair };
    section: {
      item: { live: { background: string; color: string; border: string }; nameColor?: string };
    };
    networks: { selectButton: { background: ColorPair } };
  };
  voted: { vote: { checked: ColorPair; progressFill?: string; count: { background: string } } };
  menu: { title: { icon: ColorPair } };
  switch: {
    color: string;
    /**
     * switchTitle is read on background and, for the chosen segment, on switchBackground, so a new
     * value must suit both.
     */
    titles: { background: string; switchTitle: string; switchBackground: string; switchBorder?: string };
    withTitles: { background: string; text: string };
  };
  userSurvey: { step: { background: string } };
  qr: { border: string };
  tabBar: { icon: { color: string; activeColor?: string; inactiveOpacity?: number } };
  map: {
    bar: {
      card: { border: ColorPair };
      warning: { border: string; featured: string; unknown: string; default: string; base: string };
    };
  };
  inputFixed: { background: string; sendIcon: ColorPair };
  ad: { bannerInfo: { background: string; unitId: string } };
  badge: { background: string };
  checkBox: { colors: ColorPair };
  adminDashboard: { error: string };
  like: { countDislike: string; like: string };
  split: { background: string; event: { text: string; line: string } };
  processing: { background: string };
  loadingDots: { secondary: string };
  featuredCardBorder?: string;
  newsFilterPills?: { inactiveText?: string; activeText?: string };
};

/**
 * As an intersection, a property declared in more than one part must fit each declaration.
 */
export type Theme = typeof THEME_MIN & ThemeBase & { id: ThemeId } & ThemeGroups;
