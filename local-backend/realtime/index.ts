/*
 * Lets clients read and write the tree of nodes over HTTP, with the access rules applied to the
 * viewer of the request. Writing is a function of its own, which takes the viewer and the
 * unchecked body, so it does not depend on an HTTP request.
 */
import type { NodeWrites } from '../../src/platform/localServices/nodeTree.ts';
import { HttpError, type Facility } from '../http.ts';
import { checkNodeRead, checkNodeWrites, type Viewer } from '../userdata/access.ts';
import type { Core } from '../userdata/core.ts';

export function writeNodes(core: Core, viewer: Viewer, { id, nodes }: { id?: unknown; nodes?: unknown }): void {
  if (typeof nodes !== 'object' || nodes === null) throw new HttpError(400, 'database/invalid-argument');
  // The rules run as the check inside `write`, where they see the changes together, and a throw
  // from them prevents the whole write.
  core.once(viewer, id, () =>
    core.nodes.write(nodes as NodeWrites, (changes) => checkNodeWrites(viewer, changes, core.nodes.read)),
  );
}

export function createRealtimeFacility(core: Core): Facility {
  return {
    async handle(request) {
      const name = /^\/services\/database\/(read|write)$/.exec(request.path)?.[1];
      if (!name) return undefined;
      const body = ((await request.json()) ?? {}) as { id?: unknown; node?: unknown; nodes?: unknown };
      const viewer = core.viewerOf(request);
      if (name === 'read') {
        // Made a text once, so that the rule and the read judge the same path.
        const node = String(body.node);
        checkNodeRead(viewer, node);
        return { body: { value: core.nodes.read(node) } };
      }
      writeNodes(core, viewer, body);
      return { body: {} };
    },
  };
}
