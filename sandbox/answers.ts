import type { ServerResponse } from 'node:http';

export function sendText(response: ServerResponse, status: number, text: string): void {
  const type = text.startsWith('<!doctype html>') ? 'html' : 'plain';
  const headers = {
    'Content-Type': `text/${type}; charset=utf-8`,
    // The game is a cross-origin isolated page, which shows only pages with this header in its frames.
    'Cross-Origin-Embedder-Policy': 'require-corp',
  };
  response.writeHead(status, headers).end(text);
}

export function sendAnswer(response: ServerResponse, body: object | string): void {
  if (typeof body === 'string') sendText(response, 200, body);
  else response.writeHead(200, { 'Content-Type': 'application/json' }).end(JSON.stringify(body));
}
