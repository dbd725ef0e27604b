import { execFile } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { promisify } from 'node:util';
import type { TestProject } from 'vitest/node';

const codeIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file))
    .map((file) => `/${folder}/${file}`);

/** Before all tests: maps are drawn, and meanwhile the code is read for which they all would wait file by file. */
export default async function getReady({ vite }: TestProject): Promise<void> {
  const files = ['virtual:client', ...codeIn('sandbox'), ...codeIn('src')];
  await Promise.all([
    promisify(execFile)(process.execPath, ['--import', 'tsx', 'scripts/draw-maps.ts']),
    ...files.map((file) => vite.environments.ssr!.warmupRequest(file)),
  ]);
}
