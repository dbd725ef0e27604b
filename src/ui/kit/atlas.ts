import { type ImageSource, Rectangle, Texture, type WebGLRenderer } from 'pixi.js';
import { canvasSource, type Paint } from './canvas';

interface Shelf {
  y: number;
  height: number;
  x: number;
}

/** Pixels left free between two pictures of a sheet. */
export const PICTURE_GAP = 2;

/** Large texture into which small pictures are painted. */
export class Sheet {
  readonly source: ImageSource;
  private readonly ctx: CanvasRenderingContext2D;
  private renderer?: WebGLRenderer;
  private isEmpty = true;

  constructor(
    side: number,
    private readonly resolution: number,
  ) {
    ({ ctx: this.ctx, source: this.source } = canvasSource(side, side, resolution));
  }

  /** Uploads everything painted so far at once. From then on, each new picture is uploaded by itself. */
  connect(renderer: WebGLRenderer): void {
    this.renderer = renderer;
    const { source } = this;
    const { uploadMethodId } = source;
    // An empty sheet has nothing to upload: only its memory is allocated.
    if (this.isEmpty) source.uploadMethodId = 'none';
    renderer.texture.initSource(source);
    source.uploadMethodId = uploadMethodId;
  }

  /** Paints a picture into an area, replacing what was there before. */
  paint(area: Rectangle, paint: Paint): Texture {
    const { ctx, source } = this;
    const { x, y, width, height } = area;
    this.isEmpty = false;
    ctx.save();
    ctx.translate(x, y);
    ctx.clearRect(0, 0, width, height);
    paint(ctx);
    ctx.restore();
    if (this.renderer) this.uploadArea(this.renderer, area);
    return new Texture({ source, frame: area });
  }

  /** Uploads one area. `source.update()` would upload the whole sheet again, some 25 ms at double resolution. */
  private uploadArea({ gl, texture }: WebGLRenderer, { x, y, width, height }: Rectangle): void {
    const { ctx, source } = this;
    const [left, top, across, down] = [x, y, width, height].map((n) => n * this.resolution) as [
      number,
      number,
      number,
      number,
    ];
    const { data } = ctx.getImageData(left, top, across, down);
    // Binds the texture anew: otherwise the sheet may be bound to one unit while another unit is active, and the
    // texture there would be overwritten.
    texture.unbind(source);
    texture.bind(source);
    const premultiplied = gl.getParameter(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL) as boolean;
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    gl.texSubImage2D(gl.TEXTURE_2D, 0, left, top, across, down, gl.RGBA, gl.UNSIGNED_BYTE, data);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, premultiplied);
  }
}

class AtlasPage extends Sheet {
  private readonly shelves: Shelf[] = [];
  private bottom = PICTURE_GAP;

  constructor(
    private readonly side: number,
    resolution: number,
  ) {
    super(side, resolution);
  }

  /**
   * Reserves an area on the lowest shelf that fits without wasting more than a third of its height, otherwise on a new
   * shelf. Returns `null` if the page is full.
   */
  reserveArea(width: number, height: number): Rectangle | null {
    let shelf = this.shelves
      .filter((s) => s.height >= height && s.height * 0.67 <= height && s.x + width + PICTURE_GAP <= this.side)
      .sort((a, b) => a.height - b.height)[0];
    if (!shelf) {
      if (this.bottom + height + PICTURE_GAP > this.side || width + PICTURE_GAP * 2 > this.side) return null;
      shelf = { y: this.bottom, height, x: PICTURE_GAP };
      this.shelves.push(shelf);
      this.bottom += height + PICTURE_GAP;
    }
    const place = new Rectangle(shelf.x, shelf.y, width, height);
    shelf.x += width + PICTURE_GAP;
    return place;
  }
}

/** Small pictures that are painted at their first use and share a few large textures. */
export class Atlas {
  private readonly pages: AtlasPage[] = [];
  private readonly textures = new Map<string, Texture>();
  private renderer?: WebGLRenderer;

  constructor(
    readonly resolution: number,
    private readonly side = 1024,
  ) {}

  /** Uploads everything painted so far at once. From then on, each new picture is uploaded by itself. */
  connect(renderer: WebGLRenderer): void {
    this.renderer = renderer;
    for (const page of this.pages) page.connect(renderer);
  }

  get(key: string, width: number, height: number, paint: Paint): Texture {
    let texture = this.textures.get(key);
    if (!texture) {
      texture = this.addPicture(Math.ceil(width), Math.ceil(height), paint);
      this.textures.set(key, texture);
    }
    return texture;
  }

  /** Paints a picture again, in the same size. */
  repaint(key: string, paint: Paint): void {
    const texture = this.textures.get(key);
    const page = this.pages.find(({ source }) => source === texture?.source);
    if (texture) page?.paint(texture.frame, paint);
  }

  /** Whether a picture of this size fits into the atlas at all. */
  fits(width: number, height: number): boolean {
    return Math.max(Math.ceil(width), Math.ceil(height)) + PICTURE_GAP * 2 <= this.side;
  }

  private addPicture(width: number, height: number, paint: Paint): Texture {
    let page = this.pages.at(-1);
    let frame = page?.reserveArea(width, height);
    if (!page || !frame) {
      page = this.addPage();
      frame = page.reserveArea(width, height);
      if (!frame) throw new Error(`${width}×${height} is too large for the atlas`);
    }
    return page.paint(frame, paint);
  }

  private addPage(): AtlasPage {
    const page = new AtlasPage(this.side, this.resolution);
    this.pages.push(page);
    if (this.renderer) page.connect(this.renderer);
    return page;
  }
}
