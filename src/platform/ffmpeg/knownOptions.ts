import { words } from './tokens';

/**
 * Types of options:
 * - switch: has no value
 * - plain: a value that is never a file, a URL or a list of options
 * - codec: an encoder or decoder
 * - graph: a filter graph
 * - path: a file that FFmpeg writes
 * - parameters: options of the encoder itself
 */
export type OptionKind = 'switch' | 'plain' | 'codec' | 'graph' | 'path' | 'parameters';

export interface KnownOption {
  kind: OptionKind;
  /** Allows a stream specifier, as in `-c:a:1`. */
  takesSpecifier: boolean;
  /** Accepted, but never passed on. */
  isIgnored: boolean;
  /** Accepted, but only passed on if the phone's hardware is available. */
  isHardware: boolean;
}

/**
 * Every option that the phone's FFmpeg takes; a trailing ":" allows a stream specifier. To add one, read in
 * `ffmpeg -h full` what its value can be, in every class that has the name. Those that name side files or turn
 * a name into a pattern (hls_*, segment_*, graph*, *_script, attach, pattern_type, strftime) stay out.
 */
const passed: Record<OptionKind, string> = {
  switch: `
    y n hide_banner xerror ignore_unknown copy_unknown benchmark bitexact
    an vn sn dn shortest re copyts start_at_zero copyinkf: accurate_seek noaccurate_seek
    noautorotate noautoscale`,
  plain: `
    i f map map_channel map_metadata: map_chapters metadata: disposition: tag: vtag atag
    bsf: absf vbsf discard:
    threads: filter_threads filter_complex_threads strict: lowres:

    ss sseof t to fs itsoffset itsscale: stream_loop frames: vframes aframes readrate timecode
    vsync fps_mode: async enc_time_base: time_base: copytb avoid_negative_ts output_ts_offset
    fflags flags: flags2: err_detect: max_error_rate abort_on analyzeduration probesize skip_frame:
    thread_queue_size max_muxing_queue_size: max_interleave_delta muxdelay muxpreload reinit_filter:

    r: fpsmax: s: aspect: pix_fmt: sws_flags framerate video_size pixel_format
    display_rotation: color_range: color_primaries: color_trc: colorspace: field_order:
    b: maxrate: minrate: bufsize: q: qscale: qmin: qmax: qp: crf: global_quality: pass:
    preset: tune: profile: level: g: bf: refs: keyint_min: sc_threshold: force_key_frames:
    vb vprofile vlevel

    coder: trellis: mbd: me_method: me_range: motion-est: subq: cmp: subcmp: mbcmp: dia_size: mpv_flags:
    qcomp: qblur: qdiff: i_qfactor: b_qfactor: i_qoffset: b_qoffset: rc_init_occupancy: crf_max:
    rc-lookahead: aq-mode: aq-strength: mbtree: psy: psy-rd: deblock: partitions: direct-pred: chromaoffset:
    weightb: weightp: b_strategy: b-pyramid: mixed-refs: 8x8dct: fast-pskip: nal-hrd: forced-idr:
    intra-refresh: bluray-compat: slices: slice-max-size: thread_type:
    deadline: quality: speed: usage: cpu-used: row-mt: tiles: tile-columns: tile-rows: frame-parallel:
    auto-alt-ref: lag-in-frames: arnr-maxframes: arnr-strength: arnr-type: static-thresh: max-intra-rate:
    undershoot-pct: overshoot-pct: drop-threshold: sharpness: noise-sensitivity: error-resilient:
    denoise-noise-level: enable-cdef: enable-restoration: still-picture:
    dct: idct: dc: intra_vlc: non_linear_quant: mbs_per_slice: bits_per_mb: quant_mat: dpi: dpm:

    ab aq ar: ac: vol sample_fmt: sample_rate channel_layout: ch_layout: cutoff: vbr: application:
    frame_duration: joint_stereo: abr: sub_charenc: guess_layout_max
    aac_coder: aac_ms: aac_is: aac_pns: aac_tns: reservoir: packet_loss: mapping_family: dialnorm:
    lpc_type: lpc_passes: lpc_coeff_precision: min_partition_order: max_partition_order: ch_mode:

    compression_level: compression_algo: lossless: pred: huffman: gifflags:
    loop ignore_loop final_delay plays update start_number frame_pts
    movflags frag_duration min_frag_duration frag_size brand video_track_timescale use_editlist ignore_editlist write_tmcd
    cluster_time_limit flush_packets
    id3v2_version write_id3v1 write_id3v2 write_xing

    safe headers user_agent referer cookies rw_timeout timeout seekable http_persistent
    reconnect reconnect_streamed reconnect_on_network_error reconnect_delay_max`,
  codec: 'c: codec: vcodec acodec scodec',
  graph: 'vf: af: filter: filter_complex lavfi',
  path: 'passlogfile:',
  parameters: 'x264-params: x264opts: x265-params:',
};

/** The phone sets these itself, to control progress reports and file access. */
const ignored: Partial<Record<OptionKind, string>> = {
  switch: 'stdin nostdin stats nostats',
  plain: 'v loglevel progress stats_period protocol_whitelist format_whitelist',
};

const hardware: Partial<Record<OptionKind, string>> = {
  plain: 'hwaccel: bitrate_mode: codec_name: ndk_codec: operating_rate: pts_as_dts: async_mode:',
};

const entriesOf = (table: typeof ignored) =>
  Object.entries(table).flatMap(([kind, names]) =>
    words(names).map((name): [string, KnownOption] => [
      name.replace(/:$/, ''),
      {
        kind: kind as OptionKind,
        takesSpecifier: name.endsWith(':'),
        isIgnored: table === ignored,
        isHardware: table === hardware,
      },
    ]),
  );

export const knownOptions = new Map([passed, ignored, hardware].flatMap(entriesOf));

/**
 * Encoder parameters that are allowed. Others refer to files (stats, csv, qpfile, …) or even run a
 * program.
 */
export const encoderParameters = new Set(
  words(`
    keyint min-keyint scenecut no-scenecut open-gop intra-refresh bframes b-adapt b-bias b-pyramid ref
    rc-lookahead lookahead-slices mbtree no-mbtree cutree no-cutree frame-threads threads pools wpp
    bitrate qp crf crf-max crf-min vbv-maxrate vbv-bufsize vbv-init qpmin qpmax qpstep ratetol ipratio
    pbratio qcomp cplxblur qblur aq-mode aq-strength chroma-qp-offset cbqpoffs crqpoffs nal-hrd hrd
    strict-cbr lossless
    me merange subme direct partitions weightp weightb mixed-refs trellis 8x8dct cabac no-cabac
    fast-pskip dct-decimate nr deadzone-inter deadzone-intra psy psy-rd psy-rdoq deblock no-deblock
    sao no-sao rd rdoq-level rect amp limit-refs limit-modes early-skip fast-intra b-intra ctu
    min-cu-size max-tu-size tu-intra-depth tu-inter-depth strong-intra-smoothing nr-intra nr-inter
    profile level level-idc high-tier slices slice-max-size bluray-compat aud annexb repeat-headers info
    colorprim transfer colormatrix range fullrange overscan videoformat chromaloc sar
    hdr10 hdr10-opt hdr-opt master-display max-cll interlaced tff bff log-level
  `),
);
