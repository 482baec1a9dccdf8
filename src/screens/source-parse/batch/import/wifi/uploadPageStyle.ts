/**
 * Styles the upload page; the string goes into the `style` element of the page's HTML. Its
 * selectors depend on the ids and classes of that markup and on classes the script sets while
 * running: `over` on the drop area during a drag, `done` or `failed` on a card at the end of its
 * upload. The `:empty` rule takes the list out of the grid until the first card arrives, which
 * also saves a gap. The two filled-bar rules stay separate because a browser drops a whole rule if
 * it rejects one selector.
 */
export const uploadPageStyle = `
* { box-sizing: border-box; margin: 0; }
body {
  min-height: 100vh; padding: 40px 16px; color: #020711;
  font: 15px/1.5 system-ui, -apple-system, "PingFang SC", "Microsoft YaHei", sans-serif;
  background: linear-gradient(#e9edff, #f8f8f8 41%, #fff) no-repeat;
}
main { display: grid; gap: 20px; max-width: 500px; margin: 0 auto; }
header { text-align: center; }
h1 { font-size: 28px; color: #2388ff; }
header p, #drop p + p, .status { color: #868686; }
#drop {
  padding: 36px 20px; text-align: center; cursor: pointer;
  background: #fff; border: 2px dashed #b8cdf5; border-radius: 16px; transition: 0.2s;
}
#drop.over { border-color: #2388ff; background: #eff5ff; }
#drop .folder { font-size: 44px; line-height: 1.3; }
#drop .main { font-size: 18px; font-weight: 600; }
button {
  margin-top: 20px; padding: 11px 36px; font: inherit; font-weight: 600; color: #fff; cursor: pointer;
  background: linear-gradient(90deg, #76adff, #3888ff); border: 0; border-radius: 12px;
}
#uploads { display: grid; gap: 10px; }
#uploads:empty { display: none; }
.upload { padding: 14px 16px; background: #fff; border: 1px solid #e9edf6; border-radius: 12px; }
.name { overflow-wrap: anywhere; font-weight: 500; }
progress { appearance: none; display: block; width: 100%; height: 6px; margin: 8px 0 6px; border: 0; }
progress, progress::-webkit-progress-bar { overflow: hidden; background: #e9edf6; border-radius: 3px; }
progress::-webkit-progress-value { background: #3888ff; transition: width 0.2s; }
progress::-moz-progress-bar { background: #3888ff; }
.status { font-size: 13px; }
.done .status { color: #0fca7b; }
.failed .status { color: #ff5621; }
.failed progress { opacity: 0.3; }
.tip { padding: 12px 16px; font-size: 13px; color: #8a6116; background: #fff8e6; border-radius: 12px; }
`;
