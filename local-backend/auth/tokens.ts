/*
 * Issues and verifies signed tokens that expire, and hashes passwords with scrypt. A token is the
 * base64url JSON of its claims, a point, and the HMAC-SHA256 of that encoded text. The key is read
 * back from its file, so tokens stay valid across restarts as long as the file stays.
 */
import { createHmac, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

export type TokenKind = 'id' | 'refresh' | 'custom' | 'apple.com' | 'google.com';

type Claims = { kind: TokenKind; subject: string; expiresAt: number };

export type Tokens = {
  issue(kind: TokenKind, subject: string, lifetime: number): string;
  /** The subject of a valid token of that kind. */
  verify(kind: TokenKind, token: unknown): string | undefined;
};

/**
 * `timingSafeEqual` throws on buffers of unequal length, so the lengths are compared first.
 */
const isEqual = (a: Buffer, b: Buffer): boolean => a.length === b.length && timingSafeEqual(a, b);

/** Signed with a key that is drawn once for the data folder. */
export function createTokens(keyFile: string, now: () => number): Tokens {
  if (!existsSync(keyFile)) writeFileSync(keyFile, randomBytes(32).toString('hex'), { mode: 0o600 });
  const key = readFileSync(keyFile, 'utf8');
  const sign = (text: string) => createHmac('sha256', key).update(text).digest();
  return {
    issue(kind, subject, lifetime) {
      const claims: Claims = { kind, subject, expiresAt: now() + lifetime };
      const payload = Buffer.from(JSON.stringify(claims)).toString('base64url');
      return `${payload}.${sign(payload).toString('base64url')}`;
    },
    verify(kind, token) {
      if (typeof token !== 'string') return undefined;
      const [payload = '', signature = ''] = token.split('.');
      // The signature is checked before the payload is parsed, so `JSON.parse` sees nothing but
      // text signed with this key.
      if (!isEqual(sign(payload), Buffer.from(signature, 'base64url'))) return undefined;
      const claims = JSON.parse(Buffer.from(payload, 'base64url').toString('utf8')) as Claims;
      // The kind is part of the signed claims, so a refresh token fails as an id token. A token
      // whose `expiresAt` equals now has already expired.
      return claims.kind === kind && claims.expiresAt > now() ? claims.subject : undefined;
    },
  };
}

export function hashPassword(password: string): string {
  const salt = randomBytes(16);
  return `${salt.toString('hex')}:${scryptSync(password, salt, 32).toString('hex')}`;
}

export function isPassword(password: string, stored: string): boolean {
  const [salt = '', hash = ''] = stored.split(':');
  return isEqual(scryptSync(password, Buffer.from(salt, 'hex'), 32), Buffer.from(hash, 'hex'));
}
