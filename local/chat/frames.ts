import type { WebSocket } from 'ws';

/**
 * Calls `handle` with each whole message of a client. The library cuts long ones into frames and sends their number
 * first; a lone "0" only keeps the connection alive.
 */
export function onMessage(socket: WebSocket, handle: (text: string) => void): void {
  let frames: string[] = [];
  let expected = 0;
  socket.on('message', (data) => {
    const frame = String(data);
    if (expected === 0 && /^\d{1,6}$/.test(frame)) {
      expected = Number(frame);
      return;
    }
    frames.push(frame);
    if (frames.length < expected) return;
    const text = frames.join('');
    [frames, expected] = [[], 0];
    handle(text);
  });
}
