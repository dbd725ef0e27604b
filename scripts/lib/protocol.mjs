// Generates the TypeScript types of all messages from the schema in proto/, and the list of message numbers from the
// catalogue, if one of them has changed. Imported by everything that reads messages.
import { execSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { cpSync, existsSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';

const INDEX_FILE = 'proto/generated/index.ts';
const CATALOGUE_FILE = 'src/net/catalogue.ts';
const MESSAGE_IDS_FILE = 'proto/generated/message-ids.ts';
const GENERATOR_PACKAGE = 'node_modules/@bufbuild/protoc-gen-es/package.json';

const files = readdirSync('proto', { recursive: true })
  .map((name) => name.replaceAll('\\', '/'))
  .filter((name) => /\.(proto|yaml)$/.test(name))
  .sort();
const hash = createHash('sha1');
for (const path of [...files.map((name) => `proto/${name}`), GENERATOR_PACKAGE])
  hash.update(path).update(readFileSync(path));
const version = `// ${hash.digest('hex')}\n`;

if (!existsSync(INDEX_FILE) || !readFileSync(INDEX_FILE, 'utf8').startsWith(version)) {
  // Generates into a folder of its own, as other processes may read or write the files at the same time.
  const folder = resolve(`node_modules/.cache/protocol-${process.pid}`);
  execSync(`npx --no buf generate -o "${folder}"`, { cwd: 'proto', stdio: 'inherit' });
  cpSync(`${folder}/generated`, 'proto/generated', { recursive: true });
  rmSync(folder, { recursive: true });
  const features = files.filter((name) => name.endsWith('.proto')).map((name) => name.replace('.proto', '_pb'));
  writeFileSync(INDEX_FILE, version + features.map((name) => `export * from './${name}';\n`).join(''));
}

const messageIds = listMessageIds(readFileSync(CATALOGUE_FILE, 'utf8'));
if (!existsSync(MESSAGE_IDS_FILE) || readFileSync(MESSAGE_IDS_FILE, 'utf8') !== messageIds) {
  // Replaces the file in one step, as another process may read it at the same time.
  const draft = `${MESSAGE_IDS_FILE}.${process.pid}`;
  writeFileSync(draft, messageIds);
  renameSync(draft, MESSAGE_IDS_FILE);
}

/**
 * Returns an interface with the number of each message. The comments are the catalogue's descriptions, which editors
 * show.
 */
function listMessageIds(catalogue) {
  const lines = [...catalogue.matchAll(/^ {2}(\d+): \['([^']+)', '([^']+)', '([^']+)'\],$/gm)];
  const ids = lines.flatMap(([, number, request, answer, does]) =>
    Object.entries({ C2S: request, S2C: answer })
      .filter(([, body]) => body !== '—')
      .map(
        ([side, body]) =>
          `  /** ${does} (${body === 'none' ? 'no body' : body}) */\n  readonly ${side}_${number}: ${number};\n`,
      ),
  );
  return `export interface MessageIds {\n${ids.join('')}}\n`;
}
