// Imported by whatever reads the messages: writes their types from the schema in proto/, if that has changed.
import { execSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { cpSync, existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { resolve } from 'node:path';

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
  // Others may read the old ones meanwhile, or write the same.
  const folder = resolve(`node_modules/.cache/protocol-${process.pid}`);
  execSync(`npx --no buf generate -o "${folder}"`, { cwd: 'proto', stdio: 'inherit' });
  cpSync(`${folder}/generated`, 'proto/generated', { recursive: true });
  rmSync(folder, { recursive: true });
  const features = files.filter((name) => name.endsWith('.proto')).map((name) => name.replace('.proto', '_pb'));
  writeFileSync(INDEX, version + features.map((name) => `export * from './${name}';\n`).join(''));
}
