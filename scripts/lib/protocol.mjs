// Imported by whatever reads the messages: writes their types from the schema in proto/, if that has changed.
import { execSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';

const INDEX = 'proto/generated/index.ts';
const GENERATOR = 'node_modules/@bufbuild/protoc-gen-es/package.json';

const files = readdirSync('proto', { recursive: true })
  .map((name) => name.replaceAll('\\', '/'))
  .filter((name) => /\.(proto|yaml)$/.test(name))
  .sort();
const hash = createHash('sha1');
for (const path of [...files.map((name) => `proto/${name}`), GENERATOR]) hash.update(path).update(readFileSync(path));
const version = `// ${hash.digest('hex')}\n`;

if (!existsSync(INDEX) || !readFileSync(INDEX, 'utf8').startsWith(version)) {
  execSync('npx --no buf generate', { cwd: 'proto', stdio: 'inherit' });
  const features = files.filter((name) => name.endsWith('.proto')).map((name) => name.replace('.proto', '_pb'));
  writeFileSync(INDEX, version + features.map((name) => `export * from './${name}';\n`).join(''));
}
