import { Component } from '../component';
import { report } from '../report';
import { PageOverlay } from './page-overlay';

/** Where an address leads, seen from a page of the game; nothing unless that is a page of the web. */
export function webAddress(address: string, from?: string): URL | undefined {
  try {
    const url = new URL(address, from);
    return /^https?:$/.test(url.protocol) ? url : undefined;
  } catch {
    return undefined;
  }
}

/** Shows a page of the web in its box. */
export class WebView extends Component {
  private frame?: PageOverlay;
  private address = '';

  /** A web address, or a path on the game's own server. */
  set url(url: string) {
    this.address = url;
    this.open();
  }

  onEnable(): void {
    this.open();
  }

  onDisable(): void {
    this.close();
  }

  private open(): void {
    this.close();
    if (!this.address || !this.node.isShown || typeof document === 'undefined') return;
    const url = webAddress(this.address, location.href);
    if (url) this.show(url);
    else report('web view', new Error(`"${this.address}" is no web address`));
  }

  private show(url: URL): void {
    const element = document.createElement('iframe');
    element.sandbox.add('allow-scripts', 'allow-forms', 'allow-popups');
    // With this a page of the game's own server could take its sandbox away.
    if (url.origin !== location.origin) element.sandbox.add('allow-same-origin');
    element.src = url.href;
    element.style.background = 'white';
    this.frame = new PageOverlay(this.node, element, {
      inPagePixels: true,
      onCover: (isCovered) => {
        element.style.visibility = isCovered ? 'hidden' : 'visible';
      },
    });
  }

  private close(): void {
    this.frame?.close();
    this.frame = undefined;
  }
}
