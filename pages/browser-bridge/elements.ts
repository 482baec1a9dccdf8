/*
 * Watches the document for frames that are added or get another `src`, and catches forms as they
 * are submitted, handing each element to `leadThroughProxy`.
 */
import { leadThroughProxy } from './site';

const FRAMES = 'iframe[src], frame[src]';

function leadFrames(node: Node): void {
  if (!(node instanceof Element)) return;
  if (node.matches(FRAMES)) leadThroughProxy(node, 'src');
  for (const frame of node.querySelectorAll(FRAMES)) leadThroughProxy(frame, 'src');
}

/**
 * Leads embedded pages and login forms of the same site through the proxy, which has the site's
 * cookies.
 */
export function keepElementsInside(): void {
  // Rewriting `src` triggers the observer again, but the new URL already has the proxy's origin
  // and is left alone.
  new MutationObserver((changes) => {
    for (const { type, target, addedNodes } of changes) {
      if (type === 'attributes') leadFrames(target);
      else addedNodes.forEach(leadFrames);
    }
  }).observe(document, { childList: true, subtree: true, attributeFilter: ['src'] });

  // A script's call of `submit()` fires no `submit` event, so the method is wrapped too.
  const { submit } = HTMLFormElement.prototype;
  HTMLFormElement.prototype.submit = function () {
    leadThroughProxy(this, 'action');
    submit.call(this);
  };
  window.addEventListener('submit', ({ target, submitter }) => {
    if (target instanceof Element) leadThroughProxy(target, 'action');
    if (submitter) leadThroughProxy(submitter, 'formaction');
  });
}
