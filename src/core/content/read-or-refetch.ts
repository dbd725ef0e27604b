/**
 * Fetches a file and reads it. If reading fails, the file may be damaged in the browser's cache, so it is fetched from
 * the server again.
 */
export async function readOrRefetch<File, Content>(
  fetch: (cache?: RequestCache) => Promise<File>,
  read: (file: File) => Content | Promise<Content>,
): Promise<Content> {
  const file = await fetch();
  try {
    return await read(file);
  } catch {
    return read(await fetch('reload'));
  }
}
