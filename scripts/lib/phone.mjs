/**
 * Opens the game in a browser: the one that runs at PORT (default 5173), or else a new one. Import this file only after
 * `prepare()`, which allows TypeScript imports.
 */
export async function openPhone() {
  const { openBrowser, openGame } = await import('../../e2e/driver/browser.ts');
  const { isReachable, startSandbox } = await import('../../e2e/driver/sandbox.ts');
  const running = `http://localhost:${process.env.PORT ?? 5173}`;
  const sandbox = (await isReachable(running)) ? { url: running, stop() {} } : await startSandbox();
  const browser = await openBrowser();
  const close = async () => {
    await browser.close();
    sandbox.stop();
  };
  return { game: await openGame(browser, sandbox.url), close };
}
