/*
 * Sends a request by submitting its form into a new hidden frame, then reads the response from the
 * document of that frame. `_requests` holds the pending requests with their callbacks, by id. A
 * response, a timeout and a failed submission all remove the entry, and a load event without an
 * entry is ignored, so a late response is not reported after a timeout.
 */
import type { IORequest } from '../IORequest';
import type { TransportCallback } from './TransportCallback';

/** Submits a form into a hidden frame, and uses the text of the frame as the response. */
export default Vanto.classDefinition({
  $classpath: 'vanto.core.transport.IFrame',
  $singleton: true,
  $dependencies: ['vanto.core.DownloadMgr'],
  $implements: ['vanto.core.transport.ITransports'],
  $statics: {
    ERROR_DURING_SUBMIT: 'An error occurred while submitting the form (form.submit() raised an exception).',
  },
  $fields: {} as { _requests: Record<number, { request: IORequest; cb: TransportCallback }> },
  $constructor: function () {
    this._requests = {};
  },
  $prototype: {
    isReady: true,

    init(): void {},

    request(request: IORequest, cb: TransportCallback): void {
      const id = request.id as number;
      this._requests[id] = { request, cb };
      vanto.core.IO.setTimeout(id, request.timeout ?? 0, () => this.onAbort(request));
      // The frame has to be in the page before the form is submitted, because the form targets it
      // by name. Without a matching frame, the browser would open a new window.
      this._createFrame(request);
      this._submitForm(request);
    },

    onAbort(request: IORequest): true {
      this._removeRequest(request);
      return true;
    },

    _createFrame(request: IORequest): void {
      const { ownerDocument } = request.form as HTMLFormElement;
      const frame = ownerDocument.createElement('iframe');
      frame.src = vanto.core.DownloadMgr.resolveURL('vanto/core/transport/iframeSource.txt', true);
      frame.id = frame.name = `xIFrame${request.id}`;
      frame.style.display = 'none';
      frame.onload = () => setTimeout(() => this._reportResponse(request.id as number), 4);
      request.iFrame = frame;
      ownerDocument.body.append(frame);
    },

    _submitForm(request: IORequest): void {
      const form = request.form as HTMLFormElement;
      form.target = `xIFrame${request.id}`;
      form.action = request.url;
      form.method = request.method as string;
      const contentType = request.headers?.['Content-Type'];
      if (contentType) form.enctype = contentType;
      try {
        form.submit();
      } catch (exception) {
        this.$logError(this.ERROR_DURING_SUBMIT, null, exception);
        // Clean up before throwing again, so that no frame or entry is left. The callback isn't
        // called here; the caller gets the exception instead.
        this._removeRequest(request);
        throw exception;
      }
    },

    _reportResponse(id: number): void {
      const entry = this._requests[id];
      if (!entry) return;
      const { request, cb } = entry;
      // Null if the response came from another host, because the browser doesn't allow reading its document.
      const responseDocument = request.iFrame?.contentDocument;
      // A document without a body, such as XML, gives the text of its root element.
      const responseText = (responseDocument?.body ?? responseDocument?.documentElement)?.textContent ?? '';
      // The text has to be read before this call, which removes the frame.
      this._removeRequest(request);
      // A frame doesn't reveal the HTTP status, so any readable document counts as 200, even an
      // error page.
      cb.fn.call(cb.scope, !responseDocument, cb.args, {
        status: responseDocument ? 200 : 0,
        responseText,
        responseXML: responseDocument,
      });
    },

    _removeRequest(request: IORequest): void {
      request.iFrame?.remove();
      delete request.iFrame;
      delete this._requests[request.id as number];
    },
  },
});
