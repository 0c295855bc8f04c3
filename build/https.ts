import { generateKeyPairSync, randomBytes, sign } from 'node:crypto';
import type { Server } from 'node:http';
import type { Socket } from 'node:net';
import { createServer, type SecureContextOptions } from 'node:tls';

const day = 86_400_000;

/** The first byte of a TLS handshake, with which every HTTPS connection starts. */
const handshakeByte = 0x16;

const tags = { integer: 0x02, bits: 0x03, text: 0x0c, time: 0x17, sequence: 0x30, set: 0x31 };

/** Encodes a value of a certificate in the DER format: a tag, the length and the content. */
function encodeDer(tag: keyof typeof tags, ...parts: Buffer[]): Buffer {
  const content = Buffer.concat(parts);
  const { length } = content;
  const size = length < 0x80 ? [length] : length < 0x100 ? [0x81, length] : [0x82, length >> 8, length & 0xff];
  return Buffer.concat([Buffer.from([tags[tag], ...size]), content]);
}

const ecdsaWithSha256 = Buffer.from('06082a8648ce3d040302', 'hex');
const commonName = Buffer.from('0603550403', 'hex');

function encodeTime(time: number): Buffer {
  const digits = new Date(time).toISOString().replace(/\D/g, '');
  return encodeDer('time', Buffer.from(`${digits.slice(2, 14)}Z`));
}

/**
 * Creates a self-signed certificate. Its key exists only as long as this process. Nobody has to install the
 * certificate: the browser shows a warning, and the user can continue.
 */
function createCertificate(): SecureContextOptions {
  const { publicKey, privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
  const algorithm = encodeDer('sequence', ecdsaWithSha256);
  const title = encodeDer('sequence', commonName, encodeDer('text', Buffer.from('Sample booking site')));
  const name = encodeDer('sequence', encodeDer('set', title));
  const serial = encodeDer('integer', Buffer.from([1]), randomBytes(15));
  const validity = encodeDer('sequence', encodeTime(Date.now() - day), encodeTime(Date.now() + 30 * day));
  const key = publicKey.export({ type: 'spki', format: 'der' });
  const unsignedCertificate = encodeDer('sequence', serial, algorithm, name, validity, name, key);
  const signature = encodeDer('bits', Buffer.from([0]), sign('sha256', unsignedCertificate, privateKey));
  const base64Lines = encodeDer('sequence', unsignedCertificate, algorithm, signature)
    .toString('base64')
    .replace(/.{1,64}/g, '$&\n');
  return {
    key: privateKey.export({ type: 'pkcs8', format: 'pem' }),
    cert: `-----BEGIN CERTIFICATE-----\n${base64Lines}-----END CERTIFICATE-----\n`,
  };
}

/**
 * Makes a server accept HTTPS, too, on the same port. A browser on another machine can run the application only over
 * HTTPS.
 */
export function acceptHttps(server: Server): void {
  const [listener] = server.listeners('connection');
  const handleConnection = (socket: Socket): void => listener.call(server, socket);
  const tlsServer = createServer(createCertificate(), handleConnection);
  server.removeAllListeners('connection').on('connection', (socket) => {
    socket.on('error', () => socket.destroy());
    socket.once('data', (first) => {
      socket.pause().unshift(first);
      if (first[0] === handshakeByte) tlsServer.emit('connection', socket);
      else handleConnection(socket.resume());
    });
  });
}
