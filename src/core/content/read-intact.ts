/** Reads a file. One that can't be read may be damaged where the browser keeps it: then the server is asked again. */
export async function readIntact<File, Content>(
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
