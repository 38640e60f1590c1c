// Sends a push message to everybody whom the running local services reach, or to some of them.
import { install, readModule } from './setup.mjs';

install();
const { PUSH_TYPES, OWN_FIELDS } = readModule('src/notifications/routing/pushTypes.ts');
const USAGE = `npm run push -- --title "A new fight" --body "Tolekhanov vs. Oakencroft" --eventId 700001

  --title, --body   what the system shows
  --topic           only devices that subscribed to it
  --person          only devices of this person ("nora")
  --arrival         foreground, background, opened or launch; else the app's own state decides
  --data            JSON with fields of the message's data
Every other option is a field of the data, too. These lead somewhere:

  ${OWN_FIELDS}
${Object.entries(PUSH_TYPES)
  .map(([type, fields]) => `  --type ${type} with ${fields}`)
  .join('\n')}`;

const options = {};
const args = process.argv.slice(2);
if (!args.length) args.push('--help');
while (args.length) {
  // Takes --topic=news as one argument or --topic news as two. Anything of another form leaves
  // name undefined, and an option at the end may lack its value, as the --help added above does:
  // both print the usage and exit with 1.
  const [, name, value = args.shift()] = /^--(\w+)(?:=([^]*))?$/.exec(args.shift()) ?? [];
  if (!name || value === undefined) {
    console.error(USAGE);
    process.exit(1);
  }
  options[name] = value;
}

function parse(text) {
  try {
    return JSON.parse(text);
  } catch {
    console.error(`--data is no JSON: ${text}`);
    process.exit(1);
  }
}

const { title, body, topic, person, arrival, data = '{}', ...fields } = options;
/**
 * Options come after the fields of --data, so an eventId given both ways has the option's value.
 */
const entries = Object.entries({ ...parse(data), ...fields });
/**
 * Without title and body there is no notification part, only data. A number in --data such as 5 is
 * sent as the text "5".
 */
const message = {
  ...((title || body) && { notification: { title, body } }),
  // The data of a push hold texts only.
  data: Object.fromEntries(
    entries.map(([name, value]) => [name, typeof value === 'string' ? value : JSON.stringify(value)]),
  ),
};

/**
 * The same default port as in dev.mjs; a PORT set there must be set here, too.
 */
const url = `http://127.0.0.1:${process.env.PORT || 3001}/services/control/userdata`;
const tell = async (orders) => (await fetch(url, { method: 'POST', body: JSON.stringify(orders) })).json();
try {
  const { received } = await tell({ push: { message, topic, person, arrival } });
  // When no device got it, a second request asks whether the app is open at all. That tells a
  // topic or person that matched nobody from an app that isn't running.
  if (received) {
    console.log(`Devices that got it: ${received}`);
  } else if ((await tell({ openApps: true })).openApps) {
    const wanted = [
      topic && `has subscribed to "${topic}"`,
      person && `is signed in as "${person}" with notifications on`,
    ];
    console.log(`Nobody got it: no open app ${wanted.filter(Boolean).join(' and ')}.`);
  } else {
    console.log(`Nobody got it: the app is open nowhere. Load ${new URL(url).origin} first.`);
  }
} catch {
  // A refused connection ends here, and so does an answer that isn't JSON.
  console.error(`No local services at ${url}; start them with "npm start", or name their PORT.`);
  process.exit(1);
}
