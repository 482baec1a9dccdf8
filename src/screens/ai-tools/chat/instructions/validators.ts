import { INPUT, writeCommand } from './command';

type SecurityErrorType =
  | 'DANGEROUS_PROTOCOL'
  | 'ILLEGAL_CHARACTERS'
  | 'ILLEGAL_PLACEHOLDER'
  | 'PATH_TRAVERSAL'
  | 'PLACEHOLDER_MISMATCH';

interface ValidationResult {
  is_valid: boolean;
  error?: string;
  error_type?: SecurityErrorType;
  /**
   * Details for the server about an option that is not allowed, because it cannot know the app's
   * list.
   */
  logs?: string;
}

type Rule = (argument: string) => ValidationResult | undefined;

const PROTOCOLS = [
  'http://',
  'https://',
  'ftp://',
  'rtmp://',
  'rtsp://',
  'tcp://',
  'udp://',
  'rtp://',
  'hls://',
  'file://',
  'concat:',
  'subfile:',
  'data:',
];
const CHARACTERS = [';', '&', '|', '`', '$', '>', '<', '\n', '\r'];
const OUTPUT = /^\{\{(OUTPUT|PREVIEW)\}\}$/;
const DIRECT_PATH = '禁止直接指定文件路径，请使用占位符';

const VALID: ValidationResult = { is_valid: true };
const refusal = (error_type: SecurityErrorType, error: string): ValidationResult => ({
  is_valid: false,
  error,
  error_type,
});

const protocolRule: Rule = (argument) => {
  const text = argument.toLowerCase();
  // FFmpeg also accepts a scheme without slashes, and ignores quotes and backslashes.
  const values = text.replace(/['\\]/g, '').split(/=\s*/);
  const protocol =
    PROTOCOLS.find((entry) => text.includes(entry)) ??
    PROTOCOLS.map((entry) => entry.replace('//', '')).find((scheme) =>
      values.some((value) => value.startsWith(scheme)),
    );
  if (protocol) return refusal('DANGEROUS_PROTOCOL', `检测到禁止的协议: ${protocol}`);
};

const characterRule: Rule = (argument) => {
  const character = CHARACTERS.find((entry) => argument.includes(entry));
  if (character) return refusal('ILLEGAL_CHARACTERS', `检测到非法字符: ${character}`);
};

const traversalRule: Rule = (argument) => {
  if (argument.includes('..')) return refusal('PATH_TRAVERSAL', '检测到路径遍历攻击');
};

const placeholderRule: Rule = (argument) => {
  if (argument.includes('{{') && !INPUT.test(argument) && !OUTPUT.test(argument)) {
    return refusal('ILLEGAL_PLACEHOLDER', `检测到非法占位符: ${argument}`);
  }
};

const directPathRule: Rule = (argument) => {
  if (argument.startsWith('/') && argument !== '/dev/null') {
    return refusal('ILLEGAL_CHARACTERS', DIRECT_PATH);
  }
};

const firstRefusal = (args: string[], rules: Rule[]) =>
  args.flatMap((argument) => rules.map((rule) => rule(argument))).find(Boolean);

/**
 * The strict check: it allows neither a graph of several chains nor a placeholder inside a filter. The app
 * never calls it, nor the next two functions; `validateInstructionSecurity` guards its commands.
 */
export const validateArguments = (args: string[]): ValidationResult =>
  firstRefusal(args, [
    protocolRule,
    characterRule,
    traversalRule,
    placeholderRule,
    directPathRule,
  ]) ?? VALID;

export const validateArgument = (argument: string): ValidationResult =>
  validateArguments([argument]);

export function validatePlaceholderCount(args: string[], expected: number): ValidationResult {
  const inputs = args.filter((argument) => INPUT.test(argument)).length;
  if (inputs !== expected) {
    return refusal(
      'PLACEHOLDER_MISMATCH',
      `输入占位符数量不匹配: 期望 ${expected}, 实际 ${inputs}`,
    );
  }
  if (args.some((argument) => OUTPUT.test(argument))) return VALID;
  return refusal('PLACEHOLDER_MISMATCH', '缺少输出占位符 ({{OUTPUT}} 或 {{PREVIEW}})');
}

/**
 * Protects the user's files from the server's arguments. There is no other protection on a real
 * phone.
 */
export function validateInstructionSecurity(args: string[]): ValidationResult {
  const refused = firstRefusal(args, [protocolRule, traversalRule, directPathRule]);
  if (refused) return refused;
  try {
    writeCommand(args, (name) => name);
    return VALID;
  } catch (error) {
    const { message } = error as Error;
    return { ...refusal('ILLEGAL_CHARACTERS', message), logs: message };
  }
}

/**
 * Only allows letters, digits and "_", because the extension can become part of a filter, where
 * other characters have a meaning.
 */
export function validateExtension(extension: string): ValidationResult {
  const [sign] = /\W/.exec(extension) ?? [];
  return sign ? refusal('ILLEGAL_CHARACTERS', `检测到非法字符: ${sign}`) : VALID;
}
