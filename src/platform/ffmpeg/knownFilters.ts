/*
 * Lists, as plain data, the filters and filter options that may be used on the phone.
 * `namedOptionsOf` looks for a filter in `fileFilters` first and needs `plainFilters` only if it
 * is missing there; a name in neither set makes it throw. For a plain filter it checks just the
 * form of the option names and returns undefined. For a file filter it compares each option with
 * the entry's lists and attaches the `FileKind` to those that are files.
 */
import { words } from './tokens';

/**
 * Filters that have no option for a file, a plug-in, an address or commands to other filters. To add one,
 * read `ffmpeg -h filter=NAME`; one with such an option belongs into `fileFilters`.
 */
export const plainFilters = new Set(
  words(`
    null copy split trim setpts settb fps framerate framestep loop reverse tpad concat select interleave
    thumbnail decimate mpdecimate minterpolate freezeframes shuffleframes random realtime sidedata nullsink

    scale scale2ref zscale crop pad rotate transpose hflip vflip shear perspective lenscorrection v360 scroll
    zoompan setsar setdar setfield setparams setrange format noformat fillborders swaprect stereo3d
    overlay blend tblend mix tmix xfade fade hstack vstack xstack tile untile displace remap
    alphaextract alphamerge premultiply unpremultiply maskedmerge extractplanes mergeplanes shuffleplanes
    chromakey chromahold colorkey colorhold hsvkey hsvhold lumakey despill drawbox drawgrid delogo

    eq hue huesaturation vibrance exposure negate normalize monochrome grayworld histeq limiter pseudocolor
    colorbalance colorchannelmixer colorcontrast colorcorrect colorize colorlevels colortemperature
    colormatrix colorspace tonemap lut lut2 lutrgb lutyuv haldclut geq swapuv palettegen elbg
    unsharp cas gblur boxblur avgblur dblur smartblur sab varblur yaepblur bilateral median pixelize
    noise vignette edgedetect sobel prewitt roberts convolution erosion dilation threshold lagfun amplify
    rgbashift chromashift hqx xbr hqdn3d nlmeans atadenoise dctdnoiz fftdnoiz owdenoise vaguedenoiser
    removegrain chromanr deband deblock gradfun deflicker dejudder yadif bwdif w3fdif fieldorder fieldmatch
    guided photosensitivity pp pp7 fspp spp dedot bm3d epx super2xsai tmedian xmedian morpho scharr kirsch
    inflate deflate colormap greyedge tiltandshift shufflepixels multiply hysteresis fftfilt
    maskedclamp maskedmax maskedmin maskedthreshold maskfun midequalizer tmidequalizer tlut2 limitdiff
    backgroundkey convolve floodfill framepack tinterlace interlace field separatefields weave doubleweave
    il phase kerndeint estdif telecine detelecine pullup repeatfields

    showinfo signalstats scdet cropdetect blackdetect blackframe blurdetect freezedetect idet bbox entropy
    histogram thistogram waveform vectorscope ciescope datascope pixscope oscilloscope showpalette
    bitplanenoise blockdetect siti colordetect identity msad corr vif

    anull acopy asplit atrim asetpts asettb asetrate asetnsamples aresample aformat aloop areverse apad
    adelay aselect ainterleave arealtime anullsink atempo rubberband afade acrossfade amix amerge amultiply
    pan join channelmap channelsplit volume dynaudnorm speechnorm compand mcompand acompressor
    alimiter agate sidechaincompress sidechaingate acontrast asoftclip dcshift silenceremove
    equalizer anequalizer superequalizer bass treble lowshelf highshelf lowpass highpass allpass bandpass
    bandreject biquad asubboost crystalizer aexciter deesser afftdn afwtdn anlmdn adeclick adeclip afftfilt
    aecho chorus flanger aphaser tremolo vibrato apulsator acrusher afreqshift aeval
    stereotools stereowiden extrastereo earwax haas crossfeed surround dialoguenhance virtualbass
    acrossover adecorrelate adenorm aderivative aintegral adrc adynamicequalizer adynamicsmooth aemphasis
    aphaseshift apsyclip asubcut asupercut asuperpass asuperstop atilt tiltshelf bs2b compensationdelay
    headphone hilbert hdcd afir aiir anlms anlmf axcorrelate
    ashowinfo astats aspectralstats volumedetect silencedetect ebur128 replaygain drmeter
    showwaves showwavespic showspectrum showspectrumpic showfreqs showvolume showcwt showspatial
    avectorscope aphasemeter ahistogram abitscope a3dscope

    color colorchart colorspectrum allrgb allyuv nullsrc gradients sierpinski zoneplate perlin mandelbrot
    testsrc testsrc2 rgbtestsrc yuvtestsrc smptebars smptehdbars pal75bars pal100bars
    haldclutsrc anullsrc aevalsrc anoisesrc sine sinc afirsrc afireqsrc
  `),
);

/**
 * How FFmpeg uses a filter's file:
 * - data: reads or writes it as it is
 * - font: as data; may also be one of the phone's fonts
 * - media, subtitles: detects the format, which may refer to further files
 */
export type FileKind = 'data' | 'font' | 'media' | 'subtitles';

/**
 * The order in `leading` decides which option a bare value belongs to: `drawtext=a.ttf:hi` is read
 * as fontfile "a.ttf" and text "hi". A bare value beyond the last word gets a key such as "#2",
 * which is in no list and so is rejected. `enable` is accepted for each entry and need not be
 * listed. An entry without `files`, such as `deshake`, still limits the option names. Defaults are
 * merged before the given options, so `vidstabdetect` without options still reports
 * "transforms.trf" as a file, while a given `result` replaces it.
 */
export interface FileFilter {
  /** The first options in FFmpeg's order, which may be given without a name. */
  leading: string;
  /** Further options that are not files. Options that are not listed are rejected. */
  named?: string;
  /**
   * This map is consulted before the other two lists, so a name that is also in `leading`, such as
   * `filename`, counts as a file. Names are compared as written, so a short form like `f` needs
   * its own entry. A file option listed only in `named` would pass as an ordinary value, without a
   * kind. One that is only here, such as `psfile` of `curves`, has to be given by name.
   */
  files?: Record<string, FileKind>;
  /** Files that the filter uses by default. */
  defaults?: Record<string, string>;
}

/**
 * Shared by `movie` and `amovie`. `movie=a.mp4:si=1` yields `filename` with the kind "media" and
 * `si` without a kind. Only the file name may be given bare; all other options need their names.
 * Long and short forms, such as `seek_point` and `sp`, are listed separately because no form is
 * translated into the other.
 */
const movie: FileFilter = {
  leading: 'filename',
  named: 'format_name f stream_index si seek_point sp streams s loop discontinuity format_opts',
  files: { filename: 'media' },
};
/**
 * Shared by `metadata` and `ametadata`. `file` is the sixth word, so a sixth bare value is taken
 * as the file; `metadata=print:file=out.txt` names it directly and leaves "print" as the `mode`.
 * Removing or moving a word before `file` would assign bare values to the wrong options, and a
 * path could then lose its kind.
 */
const metadata: FileFilter = {
  leading: 'mode key value function expr file direct',
  files: { file: 'data' },
};
/**
 * Shared by `psnr` and `ssim`. `psnr=log.txt`, `psnr=stats_file=log.txt` and `psnr=f=log.txt` all
 * report "log.txt" as data; the last keeps the key `f`. The options in `named` say what happens
 * when one input ends before the other, and they can't be given bare.
 */
const comparison: FileFilter = {
  leading: 'stats_file',
  named: 'eof_action shortest repeatlast',
  files: { stats_file: 'data', f: 'data' },
};
/**
 * Shared by `lut1d` and `lut3d`. `lut3d=look.cube:interp=nearest` yields the file as data and
 * `interp` as an ordinary value. In `lut3d=look.cube:nearest`, the second value would become "#2"
 * and be rejected.
 */
const lookUpTable: FileFilter = { leading: 'file', named: 'interp', files: { file: 'data' } };

/** Filters that have an option for a file. */
export const fileFilters = new Map(
  Object.entries<FileFilter>({
    movie,
    amovie: movie,
    metadata,
    ametadata: metadata,
    psnr: comparison,
    ssim: comparison,
    lut1d: lookUpTable,
    lut3d: lookUpTable,
    drawtext: {
      leading: 'fontfile text textfile fontcolor',
      named: `
        x y font fontsize fontcolor_expr alpha line_spacing tabsize text_align y_align text_shaping fix_bounds
        box boxcolor boxborderw boxw boxh borderw bordercolor shadowcolor shadowx shadowy ft_load_flags
        expansion basetime start_number reload timecode tc24hmax timecode_rate rate r`,
      files: { fontfile: 'font', textfile: 'data' },
    },
    subtitles: {
      leading: 'filename original_size',
      named: 'alpha charenc stream_index si force_style wrap_unicode',
      files: { filename: 'subtitles', f: 'subtitles', fontsdir: 'font' },
    },
    ass: {
      leading: 'filename original_size',
      named: 'alpha shaping',
      files: { filename: 'data', f: 'data', fontsdir: 'font' },
    },
    curves: {
      leading: 'preset master red green blue all',
      named: 'm r g b interp',
      files: { psfile: 'data' },
    },
    selectivecolor: {
      leading: 'correction_method reds yellows greens cyans blues magentas whites neutrals blacks',
      files: { psfile: 'data' },
    },
    firequalizer: {
      leading: 'gain gain_entry delay accuracy wfunc fixed multi zero_phase scale',
      named: 'dumpscale fft2 min_phase',
      files: { dumpfile: 'data' },
    },
    loudnorm: {
      leading:
        'I LRA TP measured_I measured_LRA measured_TP measured_thresh offset linear dual_mono',
      named: 'i lra tp measured_i measured_lra measured_tp print_format',
      files: { stats_file: 'data' },
    },
    showcqt: {
      leading:
        'size fps bar_h axis_h sono_h fullhd sono_v bar_v sono_g bar_g bar_t timeclamp attack',
      named: `
        s rate r volume volume2 gamma gamma2 tc basefreq endfreq coeffclamp tlength count fcount
        font fontcolor axis text csp cscheme`,
      files: { fontfile: 'font', axisfile: 'data' },
    },
    paletteuse: { leading: 'dither bayer_scale diff_mode new alpha_threshold' },
    deshake: { leading: 'x y w h rx ry edge blocksize contrast search' },
    vidstabdetect: {
      leading: 'result shakiness accuracy stepsize mincontrast show tripod',
      files: { result: 'data' },
      defaults: { result: 'transforms.trf' },
    },
    vidstabtransform: {
      leading: 'input smoothing optalgo maxshift maxangle crop invert relative zoom optzoom',
      named: 'zoomspeed interpol tripod',
      files: { input: 'data' },
      defaults: { input: 'transforms.trf' },
    },
  }),
);
