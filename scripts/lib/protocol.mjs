// Imported by whatever reads the messages: writes their types from the schema in proto/, and the list of their numbers
// from the catalogue, if these have changed.
import { execSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { cpSync, existsSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';

const INDEX = 'proto/generated/index.ts';
const CATALOGUE = 'src/net/catalogue.ts';
const MESSAGE_IDS = 'proto/generated/message-ids.ts';
const GENERATOR = 'node_modules/@bufbuild/protoc-gen-es/package.json';

const files = readdirSync('proto', { recursive: true })
  .map((name) => name.replaceAll('\\', '/'))
  .filter((name) => /\.(proto|yaml)$/.test(name))
  .sort();
const hash = createHash('sha1');
for (const path of [...files.map((name) => `proto/${name}`), GENERATOR]) hash.update(path).update(readFileSync(path));
const version = `// ${hash.digest('hex')}\n`;

if (!existsSync(INDEX) || !readFileSync(INDEX, 'utf8').startsWith(version)) {
  // Others may read the old ones meanwhile, or write the same.
  const folder = resolve(`node_modules/.cache/protocol-${process.pid}`);
  execSync(`npx --no buf generate -o "${folder}"`, { cwd: 'proto', stdio: 'inherit' });
  cpSync(`${folder}/generated`, 'proto/generated', { recursive: true });
  rmSync(folder, { recursive: true });
  const features = files.filter((name) => name.endsWith('.proto')).map((name) => name.replace('.proto', '_pb'));
  writeFileSync(INDEX, version + features.map((name) => `export * from './${name}';\n`).join(''));
}

const messageIds = listMessageIds(readFileSync(CATALOGUE, 'utf8'));
if (!existsSync(MESSAGE_IDS) || readFileSync(MESSAGE_IDS, 'utf8') !== messageIds) {
  // Another process may read the file meanwhile.
  const draft = `${MESSAGE_IDS}.${process.pid}`;
  writeFileSync(draft, messageIds);
  renameSync(draft, MESSAGE_IDS);
}

/** An interface with the number of each message, and above it the catalogue's words, which editors show. */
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
