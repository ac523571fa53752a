// Starts the stand-in servers: node server/main.ts [--app FOLDER]. FOLDER is a built app to serve beside them.
import { parseArgs } from 'node:util';

import { startStandIn } from './stand-in.ts';

const { values } = parseArgs({ options: { app: { type: 'string' } } });
const { url, switches, world } = await startStandIn({ port: Number(process.env.PORT ?? 5200), appFolder: values.app });
switches.firstStart();
// The first visitor needn't wait for the experts' figures.
setImmediate(() => world.experts.warmUp());
console.log(`Stand-in servers: ${url}/dev`);
