import { writeCommand } from './command';

type SecurityErrorType = 'DANGEROUS_PROTOCOL' | 'ILLEGAL_CHARACTERS' | 'PATH_TRAVERSAL';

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

const traversalRule: Rule = (argument) => {
  if (argument.includes('..')) return refusal('PATH_TRAVERSAL', '检测到路径遍历攻击');
};

const directPathRule: Rule = (argument) => {
  if (argument.startsWith('/') && argument !== '/dev/null') {
    return refusal('ILLEGAL_CHARACTERS', DIRECT_PATH);
  }
};

const RULES = [protocolRule, traversalRule, directPathRule];

/**
 * Protects the user's files from the server's arguments. There is no other protection on a real
 * phone.
 */
export function validateInstructionSecurity(args: string[]): ValidationResult {
  const refused = args.flatMap((argument) => RULES.map((rule) => rule(argument))).find(Boolean);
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
