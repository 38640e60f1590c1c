import { buildWeb } from './build-web.mjs';
import { findChromium } from './chromium.mjs';
import { install, node, run } from './setup.mjs';

install();
const env = { ...process.env, CHROMIUM_PATH: findChromium() };
buildWeb();
process.exit(run(node(), ['scripts/bench/main.ts', ...process.argv.slice(2)], { env }));
