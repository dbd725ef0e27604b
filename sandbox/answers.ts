import type { ServerResponse } from 'node:http';

export function sendText(response: ServerResponse, status: number, text: string): void {
  response.writeHead(status, { 'Content-Type': 'text/plain; charset=utf-8' }).end(text);
}

export function sendAnswer(response: ServerResponse, body: object | string): void {
  if (typeof body === 'string') sendText(response, 200, body);
  else response.writeHead(200, { 'Content-Type': 'application/json' }).end(JSON.stringify(body));
}
