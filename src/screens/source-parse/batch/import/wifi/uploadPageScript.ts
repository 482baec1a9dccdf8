/** Runs in the browser of the other device, so it cannot import anything. */
export const uploadPageScript = `
const drop = document.getElementById('drop');
const chooser = document.getElementById('chooser');
const uploads = document.getElementById('uploads');

function sizeText(bytes) {
  const step = 1024;
  if (bytes < step) return bytes + ' B';
  if (bytes < step ** 2) return (bytes / step).toFixed(1) + ' KB';
  if (bytes < step ** 3) return (bytes / step ** 2).toFixed(1) + ' MB';
  return (bytes / step ** 3).toFixed(2) + ' GB';
}

function addCard(file) {
  const card = document.getElementById('card').content.firstElementChild.cloneNode(true);
  card.querySelector('.name').textContent = file.name + ' (' + sizeText(file.size) + ')';
  uploads.prepend(card);
  const bar = card.querySelector('progress');
  const status = card.querySelector('.status');
  const end = (kind) => (text) => {
    status.textContent = text;
    card.classList.add(kind);
  };
  return {
    progress(share) {
      const percent = Math.round(share * 100);
      bar.value = percent;
      status.textContent = percent + '%';
    },
    succeed() {
      bar.value = 100;
      end('done')('✓ 上传成功');
    },
    fail: end('failed'),
  };
}

function readAnswer(text) {
  try {
    return JSON.parse(text);
  } catch {
    return { success: true };
  }
}

function upload(file) {
  const card = addCard(file);
  const form = new FormData();
  form.append('file', file);
  const sending = new XMLHttpRequest();
  sending.open('POST', '/upload');
  sending.timeout = 300000;
  sending.upload.onprogress = (event) => {
    if (event.lengthComputable) card.progress(event.loaded / event.total);
  };
  sending.onload = () => {
    if (sending.status !== 200) return card.fail('✕ 上传失败 (' + sending.status + ')');
    const answer = readAnswer(sending.responseText);
    if (answer.success) card.succeed();
    else card.fail('✕ ' + answer.message);
  };
  sending.onerror = () => card.fail('✕ 网络错误，请检查连接');
  sending.ontimeout = () => card.fail('✕ 上传超时');
  sending.send(form);
}

drop.onclick = () => chooser.click();
chooser.onchange = () => {
  for (const file of chooser.files) upload(file);
  chooser.value = '';
};
drop.ondragover = (event) => {
  event.preventDefault();
  drop.classList.add('over');
};
drop.ondragleave = (event) => {
  if (!drop.contains(event.relatedTarget)) drop.classList.remove('over');
};
drop.ondrop = (event) => {
  event.preventDefault();
  drop.classList.remove('over');
  for (const file of event.dataTransfer.files) upload(file);
};
`;
