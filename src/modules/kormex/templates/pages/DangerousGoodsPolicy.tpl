{Template {
  $classpath: "modules.kormex.templates.pages.DangerousGoodsPolicy",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.DangerousGoodsPolicyStyle"],
  $macrolibs: { dangerousGoods: "modules.kormex.templates.lib.DangerousGoods" }
}}

{var labels = moduleRes.res.dangerousGoodsPolicy.label/}

{macro main()}
  <div id="dangerousLayer" style="display: none">
    <div id="mask" class="popupMask"></div>
    <div class="modal modalDangerous" aria-label="${labels.dangerousGoods|escapeforhtml}">
      {call dangerousGoods.text(labels)/}
      <div class="footerBottom">
        <button type="button" class="buttonOk" data-dismiss {on click { fn: "closeDangerousGoodsPopUp", scope: this }/}>${labels.close|escapeforhtml}</button>
      </div>
    </div>
  </div>
{/macro}

{/Template}
