/*
 * Keeps the watermark settings of a video, works out where the mark appears in the preview and
 * starts the matching export. Panels write through `change`, which also loads a newly chosen
 * picture. Positions are stored as fractions of the video, so they hold for both the preview in
 * points and the export in pixels.
 */
import { makeAutoObservable, observableShallow, runInAction } from 'mobx';
import { Image } from 'react-native';
import { BOX_BORDER, keepInside, layOutImageWatermark } from '@/media';
import { hasSize, noSize, type Size } from '@/tools/common/geometry';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { IMAGE } from '@/tools/common/visit/inputKinds';
import type { VideoTool } from '../common/VideoTool';
import { DEFAULT_CONFIGS, type WatermarkConfig, type WatermarkType } from './configs';
import { imageWatermarkJob, textWatermarkJob } from './watermarkJob';

/** Settings for each type of watermark. All are kept, and the visible type is exported. */
export class WatermarkSettings {
  type: WatermarkType = 'text';
  /**
   * A copy, whose entries `change` replaces as a whole; the shared defaults stay untouched.
   */
  configs = { ...DEFAULT_CONFIGS };
  /** Size of the upright picture in pixels. `noSize` until it has been measured. */
  imageWatermarkSize = noSize;
  /** Size of the fixed text in points of the preview. */
  textSize = noSize;
  isPreviewHidden = false;
  /**
   * The size is kept as a promise, so an export can start before the picture has been measured.
   */
  private image?: { file: InputFile; size: Promise<Size> };

  constructor(private readonly tool: VideoTool) {
    makeAutoObservable<this, 'tool' | 'image'>(
      this,
      { tool: false, image: false, configs: observableShallow },
      { autoBind: true },
    );
  }

  get hasContent(): boolean {
    const { type, configs } = this;
    // Text of nothing but spaces does not count as content.
    return !!(type === 'image' ? configs.image.imageUri : configs[type].text.trim());
  }

  /**
   * Upper left corner of the fixed text or picture as fractions of the video. As in the export, it
   * does not reach beyond the edges, wherever the user has put it.
   */
  get place(): { customX: number; customY: number } {
    const { type, configs, textSize } = this;
    const { fittedSize, videoSize } = this.tool.preview;
    const { width, height } = fittedSize;
    // Without a measured preview the divisions below would have a zero divisor, so the stored
    // position is returned as it is.
    if (!this.hasContent || !hasSize(fittedSize)) return configs[type === 'image' ? type : 'text'];
    if (type === 'image') {
      const { left, top } = this.imageBox;
      return { customX: left / width, customY: top / height };
    }
    const { customX, customY, hasBackground } = configs.text;
    // Converts the border from video pixels to preview points: a 1920 pixel high video shown 480
    // points high gives a quarter of `BOX_BORDER`.
    const margin = hasBackground ? (BOX_BORDER * height) / videoSize.height : 0;
    return {
      customX: keepInside(customX * width, textSize.width, width, margin) / width,
      customY: keepInside(customY * height, textSize.height, height, margin) / height,
    };
  }

  /** Layout of the picture in points of the preview. */
  get imageBox() {
    const { width: imageWidth, height: imageHeight } = this.imageWatermarkSize;
    const mark = { ...this.configs.image, imageWidth, imageHeight };
    return layOutImageWatermark(mark, this.tool.preview.fittedSize);
  }

  setTextSize(size: Size): void {
    this.textSize = size;
  }

  setType(type: WatermarkType): void {
    this.type = type;
  }

  togglePreview(): void {
    this.isPreviewHidden = !this.isPreviewHidden;
  }

  change<Type extends WatermarkType>(type: Type, changes: Partial<WatermarkConfig<Type>>): void {
    // Remembered to notice a new picture, since other changes must not load it again.
    const { imageUri } = this.configs.image;
    this.configs[type] = { ...this.configs[type], ...changes };
    if (this.configs.image.imageUri !== imageUri) void this.loadImage(this.configs.image.imageUri);
  }

  reset(): void {
    // Resets only the visible type, and goes through `change` so that the picture is reloaded or
    // released if its URI differs.
    this.change(this.type, DEFAULT_CONFIGS[this.type]);
    this.tool.visit.toast('已重置', 'success');
  }

  private async loadImage(uri: string): Promise<void> {
    // The old file and size are dropped before the empty check, so removing a picture also clears
    // them.
    this.image?.file.close();
    this.image = undefined;
    this.imageWatermarkSize = noSize;
    if (!uri) return;
    const image = {
      file: this.tool.visit.input(uri, IMAGE),
      size: Image.getSize(uri).catch(() => noSize),
    };
    this.image = image;
    void image.file.describe();
    const size = await image.size;
    // Another picture may have been chosen during the measuring; its size must not be overwritten
    // by this one.
    if (image === this.image) runInAction(() => (this.imageWatermarkSize = size));
  }

  async export(): Promise<string | undefined> {
    const { tool, type, configs, image } = this;
    if (type !== 'image' && this.hasContent) {
      const { videoSize, fittedSize } = tool.preview;
      // Text is laid out in points but exported in pixels: 1920 / 480 gives 4 pixels per point.
      const pixelsPerPoint = videoSize.height / fittedSize.height;
      return tool.export(textWatermarkJob(type, configs, pixelsPerPoint));
    }
    // The picture is a second input next to the video, so this uses `exporting.run` with both
    // files in this order.
    if (type === 'image' && image && tool.input) {
      return tool.exporting.run(imageWatermarkJob(configs.image, image.size), [
        tool.input,
        image.file,
      ]);
    }
    // Reached when the text is blank, or the picture or the video is absent.
    tool.visit.toast('请先添加水印内容');
    return undefined;
  }
}
