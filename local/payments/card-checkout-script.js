// Stands in for the card processor's hosted checkout: the same calls, a card that works and one that is declined.
(() => {
  // Resolved at once, because currentScript is set only while the script first runs. The tokens'
  // address lies beside the script's own.
  const tokens = new URL('card-tokens', document.currentScript.src);

  const form = `
    <form style="display: grid; gap: 12px; font: 16px/1.4 system-ui, sans-serif">
      <b></b><span></span>
      <label style="display: grid">Email <input name="email" type="email" required style="padding: 8px; font: inherit"></label>
      <label><input type="radio" name="card" value="good" checked> A card that works</label>
      <label><input type="radio" name="card" value="declined"> A card that is declined</label>
      <button style="padding: 10px; font: inherit"></button>
      <button type="button" style="padding: 10px; font: inherit">Close</button>
      <small>A stand-in for the card checkout: no money moves.</small>
    </form>`;

  // Builds a new dialog for each purchase. Name and description are set as textContent, so markup
  // in them is shown and not run.
  function show({ amount, currency, description, name }) {
    const dialog = Object.assign(document.createElement('dialog'), { innerHTML: form, ariaLabel: 'Card checkout' });
    dialog.style = 'width: 280px; padding: 24px; border: 0; border-radius: 12px; overflow-wrap: anywhere';
    dialog.querySelector('b').textContent = name;
    dialog.querySelector('span').textContent = description;
    const [pay, close] = dialog.querySelectorAll('button');
    // Amounts arrive in minor units: 12000 is shown as 120.00.
    pay.textContent = `Pay ${(amount / 100).toFixed(2)} ${currency}`;
    close.onclick = () => dialog.close();
    // Runs however the dialog is closed, by button, Escape key or code, so none stays behind in
    // the page.
    dialog.onclose = () => dialog.remove();
    document.body.append(dialog);
    dialog.showModal();
    return dialog;
  }

  async function tokenFor(card) {
    const headers = { 'Content-Type': 'application/json' };
    return (await fetch(tokens, { method: 'POST', headers, body: JSON.stringify(card) })).json();
  }

  globalThis.StripeCheckout = {
    configure({ key, token }) {
      let dialog;
      return {
        open(purchase) {
          const { amount, currency } = purchase;
          // Catches a caller that passes 62.5 instead of 6250.
          if (!Number.isInteger(amount)) throw new Error(`Not a whole number of minor units: ${amount}`);
          dialog = show(purchase);
          // The form's submit event bubbles up to the dialog, so the target is the form.
          dialog.onsubmit = async (submit) => {
            submit.preventDefault();
            const { email, card } = Object.fromEntries(new FormData(submit.target));
            // Blocks a second click while the token is on its way.
            dialog.inert = true;
            // The dialog closes whether or not the request succeeds, but the caller's token
            // function runs only after success.
            const { id } = await tokenFor({ key, amount, currency, isDeclined: card === 'declined' }).finally(() =>
              dialog.close(),
            );
            token({ id, email });
          };
        },
        // Does nothing if no dialog has been opened yet.
        close: () => dialog?.close(),
      };
    },
  };
})();
