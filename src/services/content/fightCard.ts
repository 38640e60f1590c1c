import type { BoxerAttributes, Complete } from '../records';
import { boxerImageDataFromThumb } from './images';
import type { MobileBout, MobileBoutSide, MobileCard, MobileCardSection } from './payloads';

/*
 * The fight card travels through the app as one text: bouts joined by ";", the sides of a bout by
 * " vs. ", its details behind "|", a section's header "**title@@start time**" before its first bout.
 */

const MAIN_CARD = 'Main Card';

type Sent = string | null | undefined;

/** Frees a text from the marks between bouts, details and headers. */
const unmark = (text: Sent): string =>
  (text ?? '')
    .replaceAll('|', '/')
    .replaceAll(';', ',')
    .replace(/\*{2,}/g, '')
    .trim();

/** What stands in a line of its own, or beside a title. */
const unmarkLine = (text: Sent): string => unmark(text).replace(/\s*(?:@{2,}|[\r\n]+)\s*/g, ' ');

/** A name also stands next to the marks between sides and before ids. */
const unmarkName = (name: Sent): string =>
  unmark(name)
    .replace(/((?:^|\s)vs)\.(?=\s|$)/gi, '$1')
    .replace(/(id:)(?=[a-z\d-])/gi, '$1 ');

/** A title lies on one line, between the marks of its header and before a start time. */
const unmarkTitle = (title: Sent): string => unmarkLine(title).replace(/[*@\s]+$/, '');

function writeSide(side: MobileBoutSide | null | undefined): string {
  if (!side) return '';
  const name = unmarkName(side.name);
  if (side.type !== 'boxer' || !side.uuid) return name;
  return name ? `${name} ID:${side.uuid}` : `ID:${side.uuid}`;
}

function writeDetails({ rounds, weight_class, start_time, result, is_live }: MobileBout): string {
  const outcome = unmark(result);
  const plan = [rounds, weight_class, start_time];
  const isPlanned = plan.some(Boolean);
  if (!isPlanned && !outcome) return is_live ? ' | LIVE' : '';
  const fields = plan.map((field) => unmarkLine(String(field ?? '')));
  // The reader goes by position, so a live bout keeps its place for the result.
  if (outcome || is_live) fields.push(outcome);
  if (is_live) fields.push('LIVE');
  return ` | ${fields.join(' | ')}`;
}

function writeHeader({ title, start_time }: MobileCardSection, isFirst: boolean): string {
  // Without a header the first bouts would belong to no section and never be shown.
  const heading = unmarkTitle(title) || (isFirst ? MAIN_CARD : '');
  const start = unmarkLine(start_time).replace(/\*$/, '');
  if (!heading) return '';
  return start ? `**${heading}@@${start}**` : `**${heading}**`;
}

export function mobileCardToUndercardInformation(card: MobileCard | null | undefined): string | null {
  const lines: string[] = [];
  for (const section of card?.sections ?? []) {
    const bouts = section.bouts.flatMap((bout) => {
      const sides = [writeSide(bout.boxer1), writeSide(bout.boxer2)];
      // Where an opponent isn't known yet, the mark between the sides still tells that this is a bout.
      return sides.some(Boolean) ? [sides.join(' vs. ').trim() + writeDetails(bout)] : [];
    });
    if (!bouts.length) continue;
    bouts[0] = writeHeader(section, !lines.length) + bouts[0];
    lines.push(...bouts);
  }
  return lines.length ? lines.join(';') : null;
}

function sideBoxer(side: MobileBoutSide, uuid: string): Complete<BoxerAttributes> {
  const [first_name = '', ...others] = side.name.trim().split(/\s+/);
  return {
    id: 0,
    uuid,
    first_name,
    last_name: others.join(' '),
    nickname: side.nickname,
    birth_date: side.birth_date ?? '',
    nationality: side.nationality ?? '',
    hometown: side.hometown ?? '',
    height: side.height ?? 0,
    reach: side.reach ?? 0,
    stance: side.stance ?? '',
    won: 0,
    won_ko: 0,
    lost: undefined,
    draw: undefined,
    bio: '',
    division: undefined,
    division_place: undefined,
    p4p_place: undefined,
    image_data: boxerImageDataFromThumb(side.image_thumb),
  };
}

/** The boxers of a card by lower-case uuid. */
export function cardBoxers(card: MobileCard | null | undefined): Record<string, BoxerAttributes> {
  const sides = (card?.sections ?? []).flatMap(({ bouts }) => bouts).flatMap(({ boxer1, boxer2 }) => [boxer1, boxer2]);
  return Object.fromEntries(
    sides.flatMap((side) =>
      side?.type === 'boxer' && side.uuid ? [[side.uuid.toLowerCase(), sideBoxer(side, side.uuid)]] : [],
    ),
  );
}
