import { Page } from '@playwright/test';

export const REFUSED = 'In another name';

/** Has the chat's database refuse the text `REFUSED`, by giving it another sender on its way. */
export function forgeSender(page: Page): Promise<void> {
  return page.routeWebSocket(/\.ws/, (socket) => {
    const server = socket.connectToServer();
    socket.onMessage((frame) =>
      server.send(frame.includes(REFUSED) ? String(frame).replace('"user_id":"', '$&9') : frame),
    );
  });
}
