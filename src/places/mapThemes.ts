/*
 * Builds the light and the dark style of the map from compact rows, which toRule turns into the
 * rule objects the map takes. Order matters in both tables: where two rules touch the same
 * element, the later one wins, so general rows stand before the particular ones.
 */
import type { MapStyleRule } from '@/platform/SystemMap';

/**
 * An undefined feature or element type puts no limit on the rule: the first row of each table
 * colours the geometry of all features.
 */
type Row = readonly [featureType: string | undefined, elementType: string | undefined, setting: string];

/**
 * The setting is either the word 'off', which hides the element, or a colour.
 */
const toRule = ([featureType, elementType, setting]: Row): MapStyleRule => ({
  featureType,
  elementType,
  stylers: [setting === 'off' ? { visibility: 'off' } : { color: setting }],
});

/**
 * For example, parks first get #eeeeee from 'poi' and then #e5e5e5 from 'poi.park'.
 */
const light: Row[] = [
  [undefined, 'geometry', '#f5f5f5'],
  [undefined, 'labels.icon', 'off'],
  [undefined, 'labels.text.fill', '#616161'],
  [undefined, 'labels.text.stroke', '#f5f5f5'],
  ['administrative.land_parcel', 'labels.text.fill', '#bdbdbd'],
  ['poi', 'geometry', '#eeeeee'],
  ['poi', 'labels.text.fill', '#757575'],
  ['poi.business', undefined, 'off'],
  ['poi.park', 'geometry', '#e5e5e5'],
  ['poi.park', 'labels.text.fill', '#9e9e9e'],
  ['road', 'geometry', '#ffffff'],
  ['road', 'labels.icon', 'off'],
  ['road.arterial', 'labels.text.fill', '#757575'],
  ['road.highway', 'geometry', '#dadada'],
  ['road.highway', 'labels.text.fill', '#616161'],
  ['road.local', 'labels.text.fill', '#9e9e9e'],
  ['transit', undefined, 'off'],
  ['transit.line', 'geometry', '#e5e5e5'],
  ['transit.station', 'geometry', '#eeeeee'],
  ['water', 'geometry', '#c9c9c9'],
  ['water', 'labels.text.fill', '#9e9e9e'],
];

/**
 * 'geometry' covers fill and stroke, so a 'geometry.fill' row after it leaves the first colour to
 * the outline: arterial roads are #1c1c1c with an edge of #373737.
 */
const dark: Row[] = [
  [undefined, 'geometry', '#212121'],
  [undefined, 'geometry.fill', '#131316'],
  [undefined, 'labels.icon', 'off'],
  [undefined, 'labels.text.fill', '#757575'],
  [undefined, 'labels.text.stroke', '#212121'],
  ['administrative', 'geometry', '#757575'],
  ['administrative.country', 'labels.text.fill', '#9e9e9e'],
  ['administrative.land_parcel', undefined, 'off'],
  ['administrative.locality', 'labels.text.fill', '#bdbdbd'],
  ['poi', 'labels.text.fill', '#757575'],
  ['poi.business', undefined, 'off'],
  ['poi.park', 'geometry', '#181818'],
  ['poi.park', 'labels.text.fill', '#616161'],
  ['poi.park', 'labels.text.stroke', '#1b1b1b'],
  ['road', 'geometry.fill', '#2c2c2c'],
  ['road', 'labels.icon', 'off'],
  ['road', 'labels.text.fill', '#8a8a8a'],
  ['road.arterial', 'geometry', '#373737'],
  ['road.arterial', 'geometry.fill', '#1c1c1c'],
  ['road.highway', 'geometry', '#3c3c3c'],
  ['road.highway', 'geometry.fill', '#212121'],
  ['road.highway.controlled_access', 'geometry', '#4e4e4e'],
  ['road.highway.controlled_access', 'geometry.fill', '#333333'],
  ['road.local', 'geometry.fill', '#262626'],
  ['road.local', 'labels.text.fill', '#616161'],
  ['transit', undefined, 'off'],
  ['transit', 'labels.text.fill', '#757575'],
  ['water', 'geometry', '#000000'],
  ['water', 'labels.text.fill', '#3d3d3d'],
];

/** Quiet greys, so that the places stand out. */
export const mapThemes = { Light: light.map(toRule), Dark: dark.map(toRule) };
