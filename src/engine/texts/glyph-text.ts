import {
  type BatchableGraphics,
  BigPool,
  BitmapText,
  BitmapTextPipe,
  ExtensionType,
  extensions,
  type GraphicsContextSystem,
  type Renderer,
} from 'pixi.js';

const RENDER_PIPE_NAME = 'glyphs';

/** Text made of glyphs. PixiJS would draw each letter separately, which takes long where hundreds of names move. */
export class GlyphText extends BitmapText {
  override readonly renderPipeId = RENDER_PIPE_NAME as never;
}

/** Joins neighbouring letters from the same texture into one part to draw. */
function joinLetterBatches(parts: BatchableGraphics[]): void {
  let count = 0;
  for (const part of parts) {
    const last = parts[count - 1];
    if (last?.texture.source === part.texture.source) {
      last.indexSize += part.indexSize;
      last.attributeSize += part.attributeSize;
      BigPool.return(part);
    } else parts[count++] = part;
  }
  parts.length = count;
}

class GlyphPipe extends BitmapTextPipe {
  constructor(renderer: Renderer) {
    const { renderPipes } = renderer;
    const graphicsContext = renderer.graphicsContext as GraphicsContextSystem;
    const { graphics } = renderPipes;
    const addRenderable: typeof graphics.addRenderable = (text, instructions) => {
      joinLetterBatches(graphicsContext.updateGpuContext(text.context).batches);
      graphics.addRenderable(text, instructions);
    };
    const pipes = Object.create(renderPipes, {
      graphics: { value: Object.create(graphics, { addRenderable: { value: addRenderable } }) },
    });
    super(Object.create(renderer, { renderPipes: { value: pipes } }));
  }
}

// `game.ts` imports this file, because a renderer that exists already can't get new pipes.
extensions.add({ type: ExtensionType.WebGLPipes, name: RENDER_PIPE_NAME, ref: GlyphPipe });
