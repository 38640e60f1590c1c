import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withAppDelegate,
  withDangerousMod,
  withPlugins,
} from 'expo/config-plugins';

/** The store of the installation's id, with its checksum. */
const FILES = ['mmkv/device', 'mmkv/device.crc'];

const exclusions = [
  ...FILES.map((path) => `<exclude domain="file" path="${path}"/>`),
  // AppsFlyer's own rules, which these replace, leave out how it knows an installation.
  '<exclude domain="sharedpref" path="appsflyer-data"/>',
].join('');

const RULES = {
  // Until Android 11.
  fullBackupContent: `<full-backup-content>${exclusions}</full-backup-content>`,
  dataExtractionRules: `<data-extraction-rules><cloud-backup>${exclusions}</cloud-backup><device-transfer>${exclusions}</device-transfer></data-extraction-rules>`,
};
const NAMES = { fullBackupContent: 'backup_content', dataExtractionRules: 'data_extraction_rules' };
const KINDS = ['fullBackupContent', 'dataExtractionRules'] as const;

const withRules = (config: ExpoConfig): ExpoConfig =>
  withDangerousMod(config, [
    'android',
    (step) => {
      const folder = join(step.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      for (const kind of KINDS)
        writeFileSync(join(folder, `${NAMES[kind]}.xml`), `<?xml version="1.0" encoding="utf-8"?>\n${RULES[kind]}\n`);
      return step;
    },
  ]);

const withRulesNamed = (config: ExpoConfig): ExpoConfig =>
  withAndroidManifest(config, (step) => {
    AndroidConfig.Manifest.ensureToolsAvailable(step.modResults);
    const { $: attributes } = AndroidConfig.Manifest.getMainApplicationOrThrow(step.modResults);
    const named = Object.fromEntries(KINDS.map((kind) => [`android:${kind}`, `@xml/${NAMES[kind]}`]));
    // An SDK's manifest that says otherwise would stop the build.
    const replaced = [...Object.keys(named), 'android:supportsRtl'];
    Object.assign(attributes, named, { 'tools:replace': replaced.join() });
    return step;
  });

/** iOS marks files, not names: by the time that the app is left, they are there. */
const MARK = `    NotificationCenter.default.addObserver(
      forName: UIApplication.didEnterBackgroundNotification, object: nil, queue: .main
    ) { _ in
      let documents = FileManager.default.urls(for: .documentDirectory, in: .userDomainMask)[0]
      for path in ${JSON.stringify(FILES)} {
        var file = documents.appendingPathComponent(path)
        var values = URLResourceValues()
        values.isExcludedFromBackup = true
        try? file.setResourceValues(values)
      }
    }`;

const withMark = (config: ExpoConfig): ExpoConfig =>
  withAppDelegate(config, (step) => {
    step.modResults.contents = CodeGenerator.mergeContents({
      src: step.modResults.contents,
      tag: 'without backup',
      anchor: /return super\.application\(application, didFinishLaunchingWithOptions/,
      newSrc: MARK,
      offset: 0,
      comment: '//',
    }).contents;
    return step;
  });

/** A phone that is set up from another one's backup is an installation of its own. */
export const withoutBackup = (config: ExpoConfig): ExpoConfig =>
  withPlugins(config, [withRules, withRulesNamed, withMark]);
