import { generateKeyPairSync, randomBytes, sign } from 'node:crypto';
import type { Server } from 'node:http';
import type { Socket } from 'node:net';
import { createServer, type SecureContextOptions } from 'node:tls';

const day = 86_400_000;

/** The first byte of a TLS handshake, with which every HTTPS connection starts. */
const handshake = 0x16;

const tags = { integer: 0x02, bits: 0x03, text: 0x0c, time: 0x17, sequence: 0x30, set: 0x31 };

/** Encodes a value of a certificate in the DER format: a tag, the length and the content. */
function encode(tag: keyof typeof tags, ...parts: Buffer[]): Buffer {
  const content = Buffer.concat(parts);
  const { length } = content;
  const size = length < 0x80 ? [length] : length < 0x100 ? [0x81, length] : [0x82, length >> 8, length & 0xff];
  return Buffer.concat([Buffer.from([tags[tag], ...size]), content]);
}

const ecdsaWithSha256 = Buffer.from('06082a8648ce3d040302', 'hex');
const commonName = Buffer.from('0603550403', 'hex');

function encodeTime(time: number): Buffer {
  const digits = new Date(time).toISOString().replace(/\D/g, '');
  return encode('time', Buffer.from(`${digits.slice(2, 14)}Z`));
}

/**
 * Creates a self-signed certificate. Its key exists only as long as this process. Nobody has to install the
 * certificate: the browser shows a warning, and the user can continue.
 */
function createCertificate(): SecureContextOptions {
  const { publicKey, privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
  const algorithm = encode('sequence', ecdsaWithSha256);
  const title = encode('sequence', commonName, encode('text', Buffer.from('Sample booking site')));
  const name = encode('sequence', encode('set', title));
  const serial = encode('integer', Buffer.from([1]), randomBytes(15));
  const validity = encode('sequence', encodeTime(Date.now() - day), encodeTime(Date.now() + 30 * day));
  const key = publicKey.export({ type: 'spki', format: 'der' });
  const claim = encode('sequence', serial, algorithm, name, validity, name, key);
  const signature = encode('bits', Buffer.from([0]), sign('sha256', claim, privateKey));
  const lines = encode('sequence', claim, algorithm, signature)
    .toString('base64')
    .replace(/.{1,64}/g, '$&\n');
  return {
    key: privateKey.export({ type: 'pkcs8', format: 'pem' }),
    cert: `-----BEGIN CERTIFICATE-----\n${lines}-----END CERTIFICATE-----\n`,
  };
}

/**
 * Makes a server accept HTTPS, too, on the same port. A browser on another machine can run the application only over
 * HTTPS.
 */
export function acceptHttps(server: Server): void {
  const [listener] = server.listeners('connection');
  const readRequests = (socket: Socket): void => listener.call(server, socket);
  const secure = createServer(createCertificate(), readRequests);
  server.removeAllListeners('connection').on('connection', (socket) => {
    socket.on('error', () => socket.destroy());
    socket.once('data', (first) => {
      socket.pause().unshift(first);
      if (first[0] === handshake) secure.emit('connection', socket);
      else readRequests(socket.resume());
    });
  });
}
