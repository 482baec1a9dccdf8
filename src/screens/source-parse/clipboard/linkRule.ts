import { CommonConfigStore } from '@/services/config';

const usualRule = /https?:\/\/(?:[a-zA-Z]|[0-9]|[$-_@.&+]|[!*(),]|(?:%[0-9a-fA-F][0-9a-fA-F]))+/;

function compile(rule: string): RegExp {
  try {
    return rule ? new RegExp(rule) : usualRule;
  } catch {
    return usualRule;
  }
}

/** Tests a text with the server's regular expression for links. */
export const hasExtractableLink = (text: string): boolean =>
  compile(CommonConfigStore.shared().sourceParseUrlRule).test(text);
