/** Opens the game that runs at PORT, else 5173, or one of its own. To be imported once TypeScript can be. */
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
