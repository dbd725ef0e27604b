import { Component } from '../component';
import { report } from '../report';
import { PageOverlay } from './page-overlay';

/** Parses the address of a web page, relative to `from`. Returns undefined if it isn't http or https. */
export function webAddress(address: string, from?: string): URL | undefined {
  try {
    const url = new URL(address, from);
    return /^https?:$/.test(url.protocol) ? url : undefined;
  } catch {
    return undefined;
  }
}

/** Shows a web page in the box of its node. */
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
    else report('web view', new Error(`"${this.address}" is not a web address`));
  }

  private show(url: URL): void {
    const element = document.createElement('iframe');
    element.sandbox.add('allow-scripts', 'allow-forms', 'allow-popups');
    // Pages of the game's own server don't get this permission: with it they could remove their own sandbox.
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
