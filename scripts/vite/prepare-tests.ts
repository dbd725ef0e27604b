import { execFile } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { promisify } from 'node:util';
import type { TestProject } from 'vitest/node';

const listSourceFiles = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file))
    .map((file) => `/${folder}/${file}`);

/**
 * Runs before all tests: draws the maps, and transforms all source files, which the tests would otherwise do one by
 * one.
 */
export default async function prepareTests({ vite }: TestProject): Promise<void> {
  const files = ['virtual:client', ...listSourceFiles('sandbox'), ...listSourceFiles('src')];
  await Promise.all([
    promisify(execFile)(process.execPath, ['--import', 'tsx', 'scripts/draw-maps.ts']),
    ...files.map((file) => vite.environments.ssr!.warmupRequest(file)),
  ]);
}
