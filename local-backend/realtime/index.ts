import type { NodeWrites } from '../../src/platform/localServices/nodeTree.ts';
import { HttpError, type Facility } from '../http.ts';
import { checkNodeRead, checkNodeWrites } from '../userdata/access.ts';
import type { Core } from '../userdata/core.ts';

export function createRealtimeFacility(core: Core): Facility {
  return {
    async handle(request) {
      const name = /^\/services\/database\/(read|write)$/.exec(request.path)?.[1];
      if (!name) return undefined;
      const viewer = core.viewerOf(request);
      const { node, values } = ((await request.json()) ?? {}) as { node?: unknown; values?: unknown };
      if (name === 'read') {
        checkNodeRead(viewer, String(node));
        return { body: { value: core.nodes.read(String(node)) } };
      }
      if (typeof values !== 'object' || values === null) throw new HttpError(400, 'database/invalid-argument');
      core.nodes.write(values as NodeWrites, (changes) => checkNodeWrites(viewer, changes));
      return { body: {} };
    },
  };
}
