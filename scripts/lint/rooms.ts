/*
 * A lint rule that keeps the imports between the folders of src in order. Every import or
 * re-export is turned into a path below src and given to refusal, which compares the levels of the
 * two rooms and then looks for private files. It returns the message to report, or nothing.
 */
import { posix } from 'node:path';
import { features, ground, insiders, top } from '../../rooms.ts';

type Node = { source?: { value?: unknown } | null; importKind?: string; exportKind?: string };
type Context = { filename: string; report(problem: { message: string; node: Node }): void };

/**
 * With three ground rooms, for example, they get 0 to 2 in the order of their list, every feature
 * gets 3 and every top room 4. A room in no list gets -1.
 */
const levelOf = (room: string): number => {
  if (ground.includes(room)) return ground.indexOf(room);
  if (features.includes(room)) return ground.length;
  return top.includes(room) ? ground.length + 1 : -1;
};

const isInSrc = (path: string) => path.startsWith('src/');

/** The path below the project's folder; both slashes occur. */
function projectPath(filename: string): string {
  const path = filename.replaceAll('\\', '/');
  // C:\work\src\news\list.ts becomes src/news/list.ts. Without /src/ the index is -1, so the slice
  // starts at 0 and keeps the whole path.
  return path.slice(path.lastIndexOf('/src/') + 1);
}

/**
 * From src/news/list.ts, both @/core/times and ../core/times give src/core/times. A package name
 * gives undefined, and refusal lets it pass.
 */
function targetOf(path: string, source: string): string | undefined {
  if (source.startsWith('@/')) return `src/${source.slice(2)}`;
  return source.startsWith('.') ? posix.join(posix.dirname(path), source) : undefined;
}

/** Why `path` may not import `source`; nothing when it may. */
export function refusal(path: string, source: string, isType: boolean): string | undefined {
  const target = targetOf(path, source);
  if (!target || !isInSrc(target)) return undefined;
  const [, room = ''] = path.split('/');
  const [, other = '', ...inside] = target.split('/');
  // A target such as @/theme has nothing after the room, so it passes whatever the levels are.
  if (!inside.length || room === other) return undefined;
  const [from, to] = [levelOf(room), levelOf(other)];
  // Features share one level, so this doesn't keep one from importing another; the test for
  // private files below still applies.
  if (to > from && !isType) return `src/${room} stands below src/${other}.`;
  if (insiders.includes(room)) return undefined;
  const isPrivate = inside.length > 1 && (features.includes(other) || other === 'platform');
  if (isPrivate) return `src/${other}/${inside[0]} is private: take a file directly in src/${other}.`;
  const isRegistration = features.includes(room) && inside[0] === 'feature' && !isType;
  return isRegistration ? 'Only the app joins the features.' : undefined;
}

const borders = {
  create(context: Context) {
    const path = projectPath(context.filename);
    const [, room = '', ...inside] = path.split('/');
    // Files directly in src belong to no room.
    if (!isInSrc(path) || !inside.length) return {};
    const check = (node: Node) => {
      const source = node.source?.value;
      // An export of local names has no source, and import() may take an expression: neither gives
      // a path to judge.
      if (typeof source !== 'string') return;
      const message = refusal(path, source, node.importKind === 'type' || node.exportKind === 'type');
      if (message) context.report({ message, node });
    };
    return {
      Program(node: Node) {
        if (levelOf(room) < 0) context.report({ message: `src/${room} isn't in rooms.ts.`, node });
      },
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    };
  },
};

export default { meta: { name: 'rooms' }, rules: { borders } };
