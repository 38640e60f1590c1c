/*
 * Reads the fight card that src/services/content/fightCard.ts writes as one text:
 * "**Main Card@@8:00 PM**Al Smith ID:u1 vs. Ben Jones ID:u2 | 12 | Heavyweight | 10:30 PM | Smith W | LIVE;…"
 */

export type UndercardFight = {
  fighter1: string;
  fighter2: string;
  fighter1Id?: string;
  fighter2Id?: string;
  /** Both ids, empty where a side has none. */
  ids: [string, string];
  rounds: string;
  weight: string;
  /** When the bout starts. */
  note: string;
  result: string;
  isLive: boolean;
};

export type UndercardSection = { title: string; startTime?: string; fights: UndercardFight[] };

export type UndercardInfo = {
  sections: UndercardSection[];
  /** The bouts of the first section that names the main card, and those of all other sections. */
  mainCard: UndercardFight[];
  undercard: UndercardFight[];
  mainTitle?: string;
  underTitle?: string;
  mainStartTime?: string;
  underStartTime?: string;
};

const SECTION_HEADER = /\*\*(.*?)\*\*/;
// Nothing stands before or behind it where a side is open. Looking back keeps a long run of blanks from being tried again
// at each of them.
const BETWEEN_SIDES = /(?:^|(?<!\s)\s+)vs\.(?:\s+|$)/i;
const BOXER_ID = /ID:([A-Z\d-]+)/i;

export const isMainSectionTitle = (title: string): boolean => title.toLowerCase().includes('main');

function splitSectionHeader(header: string): { title: string; startTime?: string } {
  const [title = '', ...start] = header.split('@@');
  return { title: title.trim(), startTime: start.join('@@').trim() || undefined };
}

function looksLikeBoutSegment(piece: string): boolean {
  const [sides = ''] = piece.replace(/^\*\*[^*]+\*\*/, '').split('|', 1);
  return /\bvs\b/i.test(sides);
}

/** A result with a ";" of its own comes in pieces: what names no sides belongs to the bout before. */
function mergeOrphanResultSegments(pieces: string[]): string[] {
  const bouts: string[][] = [];
  for (const piece of pieces) {
    const last = bouts.at(-1);
    if (last && !looksLikeBoutSegment(piece)) last.push(piece);
    else bouts.push([piece]);
  }
  return bouts.map((parts) => parts.join(', '));
}

function readSide(side = ''): { name: string; id?: string } {
  const [mark, id] = BOXER_ID.exec(side) ?? [];
  return { name: (mark ? side.replace(mark, '') : side).trim(), id };
}

function parseFightLine(line: string): UndercardFight {
  const [sides = '', ...details] = line.split('|').map((field) => field.trim());
  const isLive = details.at(-1)?.toUpperCase() === 'LIVE';
  if (isLive) details.pop();
  const [rounds = '', weight = '', note = '', result = ''] = details;
  const [first, second] = sides.split(BETWEEN_SIDES, 2).map(readSide);
  return {
    fighter1: first?.name ?? '',
    fighter2: second?.name ?? '',
    fighter1Id: first?.id,
    fighter2Id: second?.id,
    ids: [first?.id ?? '', second?.id ?? ''],
    rounds,
    weight,
    note,
    result,
    isLive,
  };
}

const readBody = (body: string): UndercardFight[] =>
  mergeOrphanResultSegments(
    body
      .split(';')
      .map((piece) => piece.trim())
      .filter(Boolean),
  ).map(parseFightLine);

/** Takes any text: what can't be read is left out. */
export function parseUndercardInfo(text?: string | null): UndercardInfo {
  // Splitting at a pattern with a group gives headers and bodies in turn, after the text before the first header.
  const parts = (text ?? '').replace(/\r\n?/g, '\n').split(SECTION_HEADER);
  const sections: UndercardSection[] = [];
  for (let index = 1; index < parts.length; index += 2) {
    const header = splitSectionHeader(parts[index] ?? '');
    if (header.title) sections.push({ ...header, fights: readBody(parts[index + 1] ?? '') });
  }
  const main = sections.find(({ title }) => isMainSectionTitle(title));
  const others = sections.filter(({ title }) => !isMainSectionTitle(title));
  return {
    sections,
    mainCard: main?.fights ?? [],
    undercard: others.flatMap(({ fights }) => fights),
    mainTitle: main?.title,
    underTitle: others[0]?.title,
    mainStartTime: main?.startTime,
    underStartTime: others[0]?.startTime,
  };
}
