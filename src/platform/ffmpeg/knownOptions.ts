import { words } from './tokens';

/**
 * - switch: stands alone
 * - plain: FFmpeg never takes its value for a file, an address or a list of further options
 * - codec: its value is an encoder or a decoder
 * - graph: its value is a filter graph
 * - path: its value is a file that FFmpeg writes
 */
export type OptionKind = 'switch' | 'plain' | 'codec' | 'graph' | 'path';

export interface KnownOption {
  kind: OptionKind;
  /** It may say which streams it is for, as in `-c:a:1`. */
  takesSpecifier: boolean;
  /** Taken and left out. */
  isIgnored: boolean;
}

/**
 * Every option that the phone's FFmpeg takes; a trailing ":" allows a stream specifier. To add one, read in
 * `ffmpeg -h full` what its value can be. Those that hold parameter lists, name side files or turn a name into
 * a pattern (x264-params, hls_*, segment_*, graph*, *_script, attach, pattern_type, strftime) stay out.
 */
const passed: Record<OptionKind, string> = {
  switch: `
    y n hide_banner xerror ignore_unknown copy_unknown benchmark bitexact
    an vn sn dn shortest re copyts start_at_zero copyinkf: accurate_seek noaccurate_seek
    noautorotate noautoscale`,
  plain: `
    i f map map_metadata: map_chapters metadata: disposition: tag: vtag atag bsf: discard:
    threads: filter_threads filter_complex_threads strict:

    ss sseof t to fs itsoffset itsscale: stream_loop frames: vframes aframes readrate timecode
    vsync fps_mode: async enc_time_base: time_base: copytb avoid_negative_ts output_ts_offset
    fflags flags: flags2: err_detect: max_error_rate abort_on analyzeduration probesize skip_frame:
    thread_queue_size max_muxing_queue_size: max_interleave_delta muxdelay muxpreload reinit_filter:

    r: fpsmax: s: aspect: pix_fmt: sws_flags framerate video_size pixel_format
    display_rotation: color_range: color_primaries: color_trc: colorspace: field_order:
    b: maxrate: minrate: bufsize: q: qscale: qmin: qmax: qp: crf: global_quality: pass:
    preset: tune: profile: level: g: bf: refs: keyint_min: sc_threshold: force_key_frames:
    deadline: cpu-used: row-mt: auto-alt-ref:

    ab aq ar: ac: sample_fmt: sample_rate channel_layout: ch_layout: cutoff: vbr: application:
    frame_duration: joint_stereo: abr: sub_charenc:

    compression_level: compression_algo: quality: lossless: pred: huffman: gifflags:
    loop ignore_loop final_delay plays update start_number frame_pts
    movflags brand video_track_timescale use_editlist ignore_editlist write_tmcd
    id3v2_version write_id3v1 write_id3v2 write_xing

    safe headers user_agent referer cookies rw_timeout timeout seekable http_persistent
    reconnect reconnect_streamed reconnect_on_network_error reconnect_delay_max`,
  codec: 'c: codec: vcodec acodec scodec',
  graph: 'vf: af: filter: filter_complex lavfi',
  path: 'passlogfile:',
};

/** The host says how a run reports and what it may open; the rest is for hardware that only a phone has. */
const ignored: Partial<Record<OptionKind, string>> = {
  switch: 'stdin nostdin stats nostats',
  plain: `
    v loglevel progress stats_period protocol_whitelist format_whitelist
    hwaccel: bitrate_mode: codec_name: ndk_codec: operating_rate: pts_as_dts: async_mode:`,
};

const entriesOf = (table: typeof ignored, isIgnored: boolean) =>
  Object.entries(table).flatMap(([kind, names]) =>
    words(names).map((name): [string, KnownOption] => [
      name.replace(/:$/, ''),
      { kind: kind as OptionKind, takesSpecifier: name.endsWith(':'), isIgnored },
    ]),
  );

export const knownOptions = new Map([...entriesOf(passed, false), ...entriesOf(ignored, true)]);
