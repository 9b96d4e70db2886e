// The part of the social network's script that the client uses. Its windows ask what should happen.
{
  // The form `Name <address>` matters: personOfSocialNetwork takes both parts out of the access
  // token.
  const members = ['Morgan Reyes <morgan@example.com>', 'Nadia Petrov <nadia@example.com>'];

  // Shows a window with one button for each entry of `answers`, and resolves with the value of the
  // button that is pressed.
  const choose = (title, answers) =>
    new Promise((resolve) => {
      const dialog = document.createElement('dialog');
      dialog.setAttribute('aria-label', title);
      dialog.append(title);
      for (const [label, answer] of Object.entries(answers)) {
        const button = document.createElement('button');
        button.textContent = label;
        button.style.cssText = 'display: block; width: 100%; margin-top: 12px; padding: 12px';
        button.onclick = () => {
          dialog.remove();
          resolve(answer);
        };
        dialog.append(button);
      }
      // Escape would close the window without an answer and leave the promise pending.
      dialog.oncancel = (event) => event.preventDefault();
      document.body.append(dialog);
      dialog.showModal();
    });

  const session = (accessToken) => ({ status: 'connected', authResponse: { accessToken } });

  window.FB = {
    init() {},
    login(done) {
      const people = members.map((member) => [
        `Continue as ${member.split(' <')[0]}`,
        session(`member of the network: ${member}`),
      ]);
      // The token `nobody` does not have the form that the service reads, so signing in with it
      // ends in a 401.
      const others = { 'Give a bad token': session('nobody'), Close: { status: 'unknown' } };
      choose('The social network', { ...Object.fromEntries(people), ...others }).then(done);
    },
    api(path, done) {
      done({ id: '1', path });
    },
    ui(_, done) {
      choose('Share this', { Share: { post_id: '1' }, Fail: { error_message: 'Not shared' }, Close: undefined }).then(
        done,
      );
    },
  };
  // The page's callback may use FB at once, so it is called after FB is set, and skipped if the
  // page has none.
  window.fbAsyncInit?.();
}
