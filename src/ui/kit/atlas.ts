import { type ImageSource, Rectangle, Texture, type WebGLRenderer } from 'pixi.js';
import { canvasSource, type Paint } from './canvas';

interface Shelf {
  y: number;
  height: number;
  x: number;
}

const GAP = 2;

class Page {
  readonly ctx: CanvasRenderingContext2D;
  readonly source: ImageSource;
  private readonly shelves: Shelf[] = [];
  private bottom = GAP;

  constructor(
    private readonly side: number,
    resolution: number,
  ) {
    ({ ctx: this.ctx, source: this.source } = canvasSource(side, side, resolution));
  }

  /** The lowest shelf that fits without wasting more than a third of its height, else a new one. */
  place(width: number, height: number): Rectangle | null {
    let shelf = this.shelves
      .filter((s) => s.height >= height && s.height * 0.67 <= height && s.x + width + GAP <= this.side)
      .sort((a, b) => a.height - b.height)[0];
    if (!shelf) {
      if (this.bottom + height + GAP > this.side || width + GAP * 2 > this.side) return null;
      shelf = { y: this.bottom, height, x: GAP };
      this.shelves.push(shelf);
      this.bottom += height + GAP;
    }
    const place = new Rectangle(shelf.x, shelf.y, width, height);
    shelf.x += width + GAP;
    return place;
  }
}

/** Pictures that are painted once, when first asked for, and share a few large textures. */
export class Atlas {
  private readonly pages: Page[] = [];
  private readonly textures = new Map<string, Texture>();
  private renderer?: WebGLRenderer;

  constructor(
    readonly resolution: number,
    private readonly side = 1024,
  ) {}

  /** Sends what has been painted so far in one go; from now on each new picture is sent by itself. */
  connect(renderer: WebGLRenderer): void {
    this.renderer = renderer;
    for (const { source } of this.pages) renderer.texture.initSource(source);
  }

  /** What has been painted under a key. */
  find(key: string): Texture | undefined {
    return this.textures.get(key);
  }

  get(key: string, width: number, height: number, paint: Paint): Texture {
    let texture = this.textures.get(key);
    if (!texture) {
      texture = this.add(Math.ceil(width), Math.ceil(height), paint);
      this.textures.set(key, texture);
    }
    return texture;
  }

  private add(width: number, height: number, paint: Paint): Texture {
    let page = this.pages.at(-1);
    let frame = page?.place(width, height);
    if (!page || !frame) {
      page = this.addPage();
      frame = page.place(width, height);
      if (!frame) throw new Error(`${width}×${height} is too large for the atlas`);
    }
    page.ctx.save();
    page.ctx.translate(frame.x, frame.y);
    paint(page.ctx);
    page.ctx.restore();
    if (this.renderer) this.send(this.renderer, page, frame);
    return new Texture({ source: page.source, frame });
  }

  private addPage(): Page {
    const page = new Page(this.side, this.resolution);
    this.pages.push(page);
    this.renderer?.texture.initSource(page.source);
    return page;
  }

  /** `source.update()` would send the whole page again, some 25 ms at double resolution. */
  private send({ gl, texture }: WebGLRenderer, { ctx, source }: Page, frame: Rectangle): void {
    const [x, y, width, height] = [frame.x, frame.y, frame.width, frame.height].map((n) => n * this.resolution) as [
      number,
      number,
      number,
      number,
    ];
    const { data } = ctx.getImageData(x, y, width, height);
    // Bound anew: otherwise the page may be bound to one unit while another is the active one, and that would be written.
    texture.unbind(source);
    texture.bind(source);
    const premultiplied = gl.getParameter(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL) as boolean;
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, width, height, gl.RGBA, gl.UNSIGNED_BYTE, data);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, premultiplied);
  }
}
